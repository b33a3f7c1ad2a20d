import { getRandomBytes } from 'expo-crypto';

/** Bytes from the device's cryptographic random source. */
export const randomBytes = (count: number): Uint8Array => getRandomBytes(count);
