import type { PushFacility } from './push';

export type { NotificationTap, PushFacility } from './push';

/** A browser counts as no physical device: push alerts are not there, and nothing is ever asked. */
export const push: PushFacility = {
  isPhysicalDevice: () => false,
  inBuild: () => false,
  permissionGranted: async () => false,
  askPermission: async () => false,
  deviceToken: async () => {
    throw new Error('Push alerts are not available in a browser');
  },
  onTap: () => () => {},
  lastTap: async () => null,
  clearLastTap: async () => {},
};
