// The device's own facilities don't exist in tests: each has a stand-in beside it.
jest.mock('../../packages/ui/src/platform/secureStore');
jest.mock('../../packages/ui/src/platform/keyValueStore');
jest.mock('../../packages/ui/src/platform/cipher');
jest.mock('../../packages/ui/src/platform/randomBytes');
jest.mock('../../packages/ui/src/platform/push');
jest.mock('../../packages/ui/src/platform/photoPicker');
jest.mock('../../packages/ui/src/platform/deviceLock');
