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

export const cipher: Cipher<AESEncryptionKey> = {
  generateKey: () => AESEncryptionKey.generate(),
  importKey: (hex) => AESEncryptionKey.import(hex, 'hex'),
  exportKey: (key) => key.encoded('hex'),
  async encrypt(plain, key, additionalData) {
    const sealed = await aesEncryptAsync(plain, key, { additionalData });
    return sealed.combined('base64');
  },
  decrypt: (combined, key, additionalData) =>
    aesDecryptAsync(AESSealedData.fromCombined(combined), key, { additionalData }),
};
