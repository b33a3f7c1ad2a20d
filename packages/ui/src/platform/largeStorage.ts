import { deviceStorage, type KeyValueStore } from './keyValueStore';

/** Storage with room for photos and whole answers of the service. */
export const largeStorage: KeyValueStore = deviceStorage;
