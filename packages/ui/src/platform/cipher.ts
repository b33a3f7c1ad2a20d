import { AESEncryptionKey, AESSealedData, aesDecryptAsync, aesEncryptAsync } from 'expo-crypto';

/**
 * Authenticated encryption with AES-256. The combined output holds nonce, cipher text and tag, in
 * base64. The additional data is bound to it: opening with other data fails.
 */
export interface Cipher<Key = unknown> {
  generateKey(): Promise<Key>;
  importKey(hex: string): Promise<Key>;
  exportKey(key: Key): Promise<string>;
  encrypt(plain: Uint8Array, key: Key, additionalData: Uint8Array): Promise<string>;
  decrypt(combined: string, key: Key, additionalData: Uint8Array): Promise<Uint8Array>;
}

/** The nonce's 12 bytes, which are 16 characters of base64 with nothing left over. */
const NONCE_TEXT = 16;
const NONCE_AND_TAG = 12 + 16;

export const cipher: Cipher<AESEncryptionKey> = {
  generateKey: () => AESEncryptionKey.generate(),
  importKey: (hex) => AESEncryptionKey.import(hex, 'hex'),
  exportKey: (key) => key.encoded('hex'),
  async encrypt(plain, key, additionalData) {
    const sealed = await aesEncryptAsync(plain, key, { additionalData });
    return sealed.combined('base64');
  },
  async decrypt(combined, key, additionalData) {
    // In one piece, Android takes no text.
    const sealed = AESSealedData.fromParts(
      combined.slice(0, NONCE_TEXT),
      combined.slice(NONCE_TEXT),
    );
    const opened = await aesDecryptAsync(sealed, key, { additionalData });
    // Android's cipher only estimates the length beforehand, and may leave room at the end.
    return opened.subarray(0, sealed.combinedSize - NONCE_AND_TAG);
  },
};
