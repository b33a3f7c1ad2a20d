import { randomBytes as nodeRandomBytes } from 'node:crypto';

export const randomBytes = (count: number): Uint8Array => new Uint8Array(nodeRandomBytes(count));
