import { drawnAt } from './drawnAt';
import './standsBefore';

// A phone's own modules don't exist in tests. What can be stood in for is, right below the packages
// that call it, so that these and everything of ours run as on a phone.
const standIn = (module: unknown) => ({ __esModule: true, default: module });
jest.mock('expo-clipboard/build/ExpoClipboard', () =>
  standIn(require('./phone/clipboardModule').clipboardModule),
);
jest.mock('expo-crypto/build/aes/ExpoCryptoAES', () =>
  standIn(require('./phone/aesModule').aesModule),
);
jest.mock('expo-crypto/build/ExpoCrypto', () =>
  standIn(require('./phone/randomModule').randomModule),
);
jest.mock('expo-secure-store/build/ExpoSecureStore', () =>
  standIn(require('./phone/secureStoreModule').secureStoreModule),
);
jest.mock('@react-native-async-storage/async-storage/lib/commonjs/RCTAsyncStorage', () =>
  standIn(require('./phone/storageModule').storageModule),
);

// What asks the person is stood in for as a whole, for tests to answer in their place.
jest.mock('../platform/push');
jest.mock('../platform/photoPicker');
jest.mock('../platform/deviceLock');

// In sight, with room around it, unless a test says otherwise.
beforeEach(() => drawnAt(100, 2000));
