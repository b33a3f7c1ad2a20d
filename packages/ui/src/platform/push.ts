import Constants from 'expo-constants';
import * as Device from 'expo-device';
import * as Notifications from 'expo-notifications';
import { Platform } from 'react-native';
import { withDeadline } from './deadline';

/** One tap of one action of one notification. */
export interface NotificationTap {
  notificationId: string;
  actionId: string;
  data: Record<string, unknown> | undefined;
}

export interface PushFacility {
  /** False on an emulator and in a browser. */
  isPhysicalDevice(): boolean;
  /** Whether the build carries what its platform needs for push alerts. Without it there is no token. */
  inBuild(): boolean;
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

/** The push project that the build names. */
const project = (): string | undefined =>
  Constants.easConfig?.projectId ?? Constants.expoConfig?.extra?.eas?.projectId;

/** An iPhone without a connection never answers. */
const TOKEN_DEADLINE_MS = 30_000;

// Without this, an alert that arrives while the application is open is never shown.
Notifications.setNotificationHandler({
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
});

export const push: PushFacility = {
  isPhysicalDevice: () => Device.isDevice,
  inBuild: () =>
    Boolean(project()) &&
    (Platform.OS !== 'android' || Boolean(Constants.expoConfig?.android?.googleServicesFile)),
  permissionGranted: async () => (await Notifications.getPermissionsAsync()).granted,
  askPermission: async () => (await Notifications.requestPermissionsAsync()).granted,
  async deviceToken() {
    const token = await withDeadline(
      Notifications.getExpoPushTokenAsync({ projectId: project() }),
      TOKEN_DEADLINE_MS,
      'The device gave no push token',
    );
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
