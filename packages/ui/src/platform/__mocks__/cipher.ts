import { webcrypto } from 'node:crypto';
import type { Cipher } from '../cipher';

const NONCE_BYTES = 12;
const parameters = (iv: Uint8Array, additionalData: Uint8Array) => ({
  name: 'AES-GCM',
  iv,
  additionalData,
});

/** The real cipher by Node's own means: the phone's module does not exist in tests. */
export const cipher: Cipher<webcrypto.CryptoKey> = {
  generateKey: () =>
    webcrypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, true, ['encrypt', 'decrypt']),
  importKey: (hex) =>
    webcrypto.subtle.importKey('raw', Buffer.from(hex, 'hex'), 'AES-GCM', true, [
      'encrypt',
      'decrypt',
    ]),
  exportKey: async (key) =>
    Buffer.from(await webcrypto.subtle.exportKey('raw', key)).toString('hex'),
  async encrypt(plain, key, additionalData) {
    const iv = webcrypto.getRandomValues(new Uint8Array(NONCE_BYTES));
    const sealed = await webcrypto.subtle.encrypt(parameters(iv, additionalData), key, plain);
    return Buffer.concat([iv, Buffer.from(sealed)]).toString('base64');
  },
  async decrypt(combined, key, additionalData) {
    const bytes = Buffer.from(combined, 'base64');
    const iv = bytes.subarray(0, NONCE_BYTES);
    const opened = await webcrypto.subtle.decrypt(
      parameters(iv, additionalData),
      key,
      bytes.subarray(NONCE_BYTES),
    );
    return new Uint8Array(opened);
  },
};
