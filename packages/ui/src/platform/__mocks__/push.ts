import type { PushFacility } from '../push';

/** No push facility by default; a test replaces the single operations that it needs. */
export const push: jest.Mocked<PushFacility> = {
  isPhysicalDevice: jest.fn(() => false),
  inBuild: jest.fn(() => true),
  permissionGranted: jest.fn(async () => false),
  askPermission: jest.fn(async () => false),
  deviceToken: jest.fn(async () => {
    if (!push.inBuild()) throw new Error('No "projectId" found.');
    return 'device-token';
  }),
  onTap: jest.fn((_listener) => () => {}),
  lastTap: jest.fn(async () => null),
  clearLastTap: jest.fn(async () => {}),
};
