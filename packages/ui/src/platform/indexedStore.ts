import { withDeadline } from './deadline';

/**
 * Some browsers now and then never answer when a database is opened, until it is opened again. This is
 * longer than the screens wait: to them, silence must not look like a setting that isn't there.
 */
const LONGEST_OPENING_MS = 15_000;

/** Promises over one object store of a browser's indexed database. Browser builds only. */
export interface IndexedStore {
  get(key: string): Promise<unknown>;
  keys(): Promise<string[]>;
  put(key: string, value: unknown): Promise<void>;
  /** Stores all values or none. */
  putAll(entries: readonly [key: string, value: unknown][]): Promise<void>;
  /** Stores the value only where none stands yet; gives the one that stands afterwards. */
  putIfAbsent(key: string, value: unknown): Promise<unknown>;
  remove(key: string): Promise<void>;
}

const settled = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const committed = (transaction: IDBTransaction): Promise<void> =>
  new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
    transaction.onerror = () => reject(transaction.error);
  });

export function openIndexedStore(database: string, storeName: string): IndexedStore {
  let opened: Promise<IDBDatabase> | undefined;
  const connect = () => {
    const opening = new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open(database, 1);
      request.onupgradeneeded = () => request.result.createObjectStore(storeName);
      request.onsuccess = () => {
        // Another tab may want to delete or upgrade the database; don't stand in its way.
        request.result.onversionchange = () => {
          request.result.close();
          opened = undefined;
        };
        resolve(request.result);
      };
      request.onerror = () => reject(request.error);
      request.onblocked = () => reject(new Error('Page storage is in use'));
    });
    return withDeadline(opening, LONGEST_OPENING_MS, 'Page storage does not answer');
  };
  const open = () => {
    opened ??= connect().catch((error) => {
      opened = undefined;
      throw error;
    });
    return opened;
  };
  const begin = async (mode?: IDBTransactionMode) => {
    try {
      return (await open()).transaction(storeName, mode);
    } catch {
      // Browsers close a database when they clear or move their storage. It can be opened again.
      opened = undefined;
      return (await open()).transaction(storeName, mode);
    }
  };
  // Every transaction is told to end by itself. Safari keeps a page that was left as it stood, and with it whatever
  // waits there for the page's next step: all later pages would then wait too, and stay empty.
  const write = async (work: (store: IDBObjectStore) => void) => {
    const transaction = await begin('readwrite');
    work(transaction.objectStore(storeName));
    transaction.commit();
    await committed(transaction);
  };
  const read = async <Value>(ask: (store: IDBObjectStore) => IDBRequest<Value>) => {
    const transaction = await begin();
    const request = ask(transaction.objectStore(storeName));
    transaction.commit();
    return settled(request);
  };
  const get = (key: string) => read<unknown>((store) => store.get(key));

  return {
    get,
    keys: async () => (await read((store) => store.getAllKeys())).map(String),
    put: (key, value) => write((store) => store.put(value, key)),
    putAll: (entries) =>
      write((store) => {
        for (const [key, value] of entries) store.put(value, key);
      }),
    remove: (key) => write((store) => store.delete(key)),
    async putIfAbsent(key, value) {
      const added = write((store) => store.add(value, key));
      // Refused where one stands already, such as a quicker tab's: then that one is given.
      const standing = await added.catch(() => {}).then(() => get(key));
      // After any other failure nothing stands there, and this tells it.
      if (standing === undefined) await added;
      return standing;
    },
  };
}
