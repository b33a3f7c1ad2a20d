import Constants from 'expo-constants';
import * as Device from 'expo-device';
import * as Notifications from 'expo-notifications';

/** One tap of one action of one notification. */
export interface NotificationTap {
  notificationId: string;
  actionId: string;
  data: Record<string, unknown> | undefined;
}

export interface PushFacility {
  /** False on an emulator and in a browser. */
  isPhysicalDevice(): boolean;
  permissionGranted(): Promise<boolean>;
  /** Asks the person; gives whether they allowed it. */
  askPermission(): Promise<boolean>;
  deviceToken(): Promise<string>;
  onTap(listener: (tap: NotificationTap) => void): () => void;
  /** The tap that opened the application, until it is cleared. */
  lastTap(): Promise<NotificationTap | null>;
  clearLastTap(): Promise<void>;
}

const tapOf = (response: Notifications.NotificationResponse): NotificationTap => ({
  notificationId: response.notification.request.identifier,
  actionId: response.actionIdentifier,
  data: response.notification.request.content.data ?? undefined,
});

export const push: PushFacility = {
  isPhysicalDevice: () => Device.isDevice,
  permissionGranted: async () => (await Notifications.getPermissionsAsync()).granted,
  askPermission: async () => (await Notifications.requestPermissionsAsync()).granted,
  async deviceToken() {
    const projectId: string | undefined = Constants.expoConfig?.extra?.eas?.projectId;
    const token = await Notifications.getExpoPushTokenAsync(projectId ? { projectId } : undefined);
    return token.data;
  },
  onTap(listener) {
    const subscription = Notifications.addNotificationResponseReceivedListener((response) =>
      listener(tapOf(response)),
    );
    return () => subscription.remove();
  },
  async lastTap() {
    const response = await Notifications.getLastNotificationResponseAsync();
    return response ? tapOf(response) : null;
  },
  clearLastTap: () => Notifications.clearLastNotificationResponseAsync(),
};
