// The device's own facilities don't exist in tests: each has a stand-in beside it.
jest.mock('../platform/secureStore');
jest.mock('../platform/keyValueStore');
jest.mock('../platform/cipher');
jest.mock('../platform/randomBytes');
jest.mock('../platform/push');
jest.mock('../platform/photoPicker');
jest.mock('../platform/deviceLock');
