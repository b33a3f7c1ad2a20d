import { aesModule } from '../../packages/ui/src/testing/phone/aesModule';
import { randomModule } from '../../packages/ui/src/testing/phone/randomModule';
import { secureStoreOf } from '../../packages/ui/src/testing/phone/secureStoreModule';
import type { Device } from './device';

/** What all of Expo's native objects can do. No event comes from them here. */
class NativeObject {
  addListener() {
    return { remove() {} };
  }
}

interface Asked {
  method: string;
  headers: [string, string][];
}

/** How Expo's `fetch` reaches the phone's own requests. */
function requests({ clock, service }: Device) {
  class NativeResponse extends NativeObject {
    answer = new Response();

    get status() {
      return this.answer.status;
    }
    text() {
      return clock.during(this.answer.text());
    }
  }

  class NativeRequest extends NativeObject {
    constructor(private readonly response: NativeResponse) {
      super();
    }
    async start(address: string, { method, headers }: Asked, body: Uint8Array<ArrayBuffer> | null) {
      const request = new Request(address, { method, headers, body });
      this.response.answer = await clock.during(Promise.resolve(service(request)));
      return this.response;
    }
  }
  return { NativeRequest, NativeResponse };
}

/** Expo's native side, as it stands in the application's globals. */
export function expo(device: Device): object {
  const { clock, disk } = device;
  const members: Record<string, object> = {
    ExpoCrypto: randomModule,
    ExpoCryptoAES: {
      ...aesModule,
      // Node does this aside, in its own time.
      encryptAsync: (...given: Parameters<typeof aesModule.encryptAsync>) =>
        clock.during(aesModule.encryptAsync(...given)),
      decryptAsync: (...given: Parameters<typeof aesModule.decryptAsync>) =>
        clock.during(aesModule.decryptAsync(...given)),
    },
    ExpoFetchModule: requests(device),
    ExpoSecureStore: secureStoreOf(disk.secrets),
  };
  /** Packages ask for their modules as they load, also for those that are never used. */
  const moduleOf = (name: string) => Object.assign(new NativeObject(), members[name]);
  return {
    EventEmitter: NativeObject,
    NativeModule: NativeObject,
    SharedObject: NativeObject,
    SharedRef: NativeObject,
    modules: new Proxy({}, { get: (_all, name) => moduleOf(String(name)) }),
  };
}
