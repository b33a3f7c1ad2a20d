import { webcrypto } from 'node:crypto';

/** The phone's own cryptographic random source. */
export const randomModule = {
  getRandomValues: (bytes: Uint8Array<ArrayBuffer>) => webcrypto.getRandomValues(bytes),
};
