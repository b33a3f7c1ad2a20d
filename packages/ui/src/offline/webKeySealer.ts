/*
 * Seals text with AES-GCM and packs nonce and ciphertext into one prefixed base64 string. Opening
 * cuts the string at the same places, so prefix and nonce length must stay as they are for stored
 * values to remain readable.
 */
import type { OfflineSealer } from './offlineSealer';
import { sharedLoad } from './sharedLoad';
import { utf8Decode, utf8Encode } from './utf8';
import type { OfflineKeySource } from './webOfflineKey';

const PREFIX = 'enc1:';
const NONCE_BYTES = 12;

export const browserCanSeal = (): boolean => globalThis.crypto?.subtle !== undefined;

function binaryText(bytes: Uint8Array): string {
  let text = '';
  for (const byte of bytes) text += String.fromCharCode(byte);
  return text;
}

const fromBase64 = (text: string) =>
  Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

/** Seals with a key that a browser keeps and never shows. */
export function webKeySealer(source: OfflineKeySource): OfflineSealer {
  // Loaded on first use and shared by later calls, until a reset or a failed load.
  const key = sharedLoad(source);
  // The context is authenticated but not stored: opening with another one rejects.
  const boundTo = (context: string, iv: Uint8Array<ArrayBuffer>) => ({
    name: 'AES-GCM',
    iv,
    additionalData: utf8Encode(context),
  });
  return {
    prefix: PREFIX,
    async seal(text, context) {
      // Each seal needs a fresh nonce; repeating one under the same key breaks AES-GCM.
      const iv = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
      const sealed = await crypto.subtle.encrypt(
        boundTo(context, iv),
        await key.get(),
        utf8Encode(text),
      );
      return PREFIX + btoa(binaryText(iv) + binaryText(new Uint8Array(sealed)));
    },
    async open(sealed, context) {
      const bytes = fromBase64(sealed.slice(PREFIX.length));
      const opened = await crypto.subtle.decrypt(
        boundTo(context, bytes.slice(0, NONCE_BYTES)),
        await key.get(),
        bytes.slice(NONCE_BYTES),
      );
      return utf8Decode(new Uint8Array(opened));
    },
    reset: key.forget,
  };
}
