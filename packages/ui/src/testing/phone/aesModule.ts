import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';

/** What the module takes for bytes: a Uint8Array, or base64 text where its own source says so. */
type BytesOrText = Uint8Array | string;

const NONCE_BYTES = 12;
const TAG_BYTES = 16;
/** Android asks its cipher how long a text may become, and hands over all of that room. */
const ROOM_LEFT = new Uint8Array(TAG_BYTES);

function bytesOf(input: unknown): Uint8Array<ArrayBuffer> {
  if (!ArrayBuffer.isView(input)) throw new TypeError(`Cannot convert ${typeof input} to bytes.`);
  return new Uint8Array(input as Uint8Array);
}

const bytesOrText = (input: BytesOrText) =>
  typeof input === 'string' ? new Uint8Array(Buffer.from(input, 'base64')) : bytesOf(input);

class EncryptionKey {
  constructor(readonly raw: Uint8Array<ArrayBuffer>) {}

  static async generate() {
    return new EncryptionKey(new Uint8Array(randomBytes(32)));
  }

  static async import(input: BytesOrText, encoding?: BufferEncoding) {
    if (typeof input !== 'string') return new EncryptionKey(bytesOf(input));
    if (!encoding) throw new TypeError("'encoding' argument must be provided for string input");
    return new EncryptionKey(new Uint8Array(Buffer.from(input, encoding)));
  }

  async encoded(encoding: BufferEncoding) {
    return Buffer.from(this.raw).toString(encoding);
  }
}

/** Nonce, cipher text and tag in one. */
class SealedData {
  constructor(readonly content: Uint8Array<ArrayBuffer>) {
    if (content.length < NONCE_BYTES + TAG_BYTES) throw new TypeError('Invalid SealedData config');
  }

  /** iOS takes text as well, Android does not. */
  static fromCombined(combined: Uint8Array) {
    return new SealedData(bytesOf(combined));
  }

  static fromParts(nonce: BytesOrText, sealedWithTag: BytesOrText) {
    return new SealedData(new Uint8Array([...bytesOrText(nonce), ...bytesOrText(sealedWithTag)]));
  }

  get combinedSize() {
    return this.content.length;
  }

  async combined(format?: 'bytes' | 'base64') {
    return format === 'base64' ? Buffer.from(this.content).toString('base64') : this.content;
  }
}

interface Options {
  additionalData?: BytesOrText;
}

const CIPHER = 'aes-256-gcm';

/**
 * The phone's own AES module by Node's means. It refuses whatever Android's refuses. The work is done at once: Node's
 * threads for it may be seconds late on a busy machine, while a test counts how often it could have gone on.
 */
export const aesModule = {
  EncryptionKey,
  SealedData,

  async encryptAsync(plain: BytesOrText, key: EncryptionKey, options: Options = {}) {
    const nonce = randomBytes(NONCE_BYTES);
    const sealing = createCipheriv(CIPHER, key.raw, nonce);
    sealing.setAAD(bytesOrText(options.additionalData ?? ''));
    const sealed = [sealing.update(bytesOrText(plain)), sealing.final(), sealing.getAuthTag()];
    return SealedData.fromParts(nonce, Buffer.concat(sealed));
  },

  async decryptAsync({ content }: SealedData, key: EncryptionKey, options: Options = {}) {
    const opening = createDecipheriv(CIPHER, key.raw, content.slice(0, NONCE_BYTES));
    opening.setAAD(bytesOrText(options.additionalData ?? ''));
    opening.setAuthTag(content.slice(-TAG_BYTES));
    const opened = opening.update(content.slice(NONCE_BYTES, -TAG_BYTES));
    return new Uint8Array([...opened, ...opening.final(), ...ROOM_LEFT]);
  },
};
