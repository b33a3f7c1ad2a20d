import { memoryStore } from '../offline/memoryStore';
import { configureOfflineStorage } from '../offline/offlineStorage';

const PREFIX = 'sealed:';

/** A device for tests, with sealed storage and somebody signed in. */
export function fakeDevice() {
  const storage = memoryStore();
  let account = 'asha';
  const configure = (sealed: boolean) =>
    configureOfflineStorage({
      storage,
      app: 'operations',
      scope: () => account,
      sealer: sealed
        ? {
            prefix: PREFIX,
            seal: async (text) => PREFIX + text,
            open: async (text) => text.slice(PREFIX.length),
            reset: () => {},
          }
        : undefined,
    });
  configure(true);
  return {
    /** Replace one of its functions to let the device fail. */
    storage,
    signIn: (name: string) => {
      account = name;
    },
    withoutSealing: () => configure(false),
  };
}
