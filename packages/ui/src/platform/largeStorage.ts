/** Storage with room for photos and whole answers of the service. */
export { deviceStorage as largeStorage } from './keyValueStore';
