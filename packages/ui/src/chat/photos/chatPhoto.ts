/** How many photos one message holds where its host sets no other limit. */
export const MAX_CHAT_PHOTOS = 4;

/** A photo that waits to be sent. */
export interface DraftPhoto {
  /** The file as base64 text, without a prefix. */
  base64: string;
  mediaType: string;
}

/** A photo of a sent message, as the service gives it. */
export interface ChatPhoto {
  photo_id: string;
  /** An address, or a path of the service. */
  url?: string | null;
  /** Staff removed the photo. */
  taken_down?: boolean;
}

/** Whether photos may be sent in a chat. A chat without a gate takes none at all. */
export interface ChatPhotoGate {
  allowed: boolean;
  locked_reason?: string | null;
}

const CHAT_PHOTO_TYPES: ReadonlySet<string> = new Set(['image/jpeg', 'image/png']);

export const isChatPhotoType = (mediaType: string): boolean => CHAT_PHOTO_TYPES.has(mediaType);

/** The photo as an address that a picture can show. */
export const photoDataAddress = ({ base64, mediaType }: DraftPhoto): string =>
  `data:${mediaType};base64,${base64}`;
