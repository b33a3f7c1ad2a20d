import { type DraftPhoto, photoDataAddress } from '../photos/chatPhoto';
import type { OutboxMessage } from './outboxMessage';

const DATA_ADDRESS = /^data:(image\/(?:jpeg|png));base64,/;

/** A draft's photos as a waiting message holds them. */
export const outboxPhotos = (photos: readonly DraftPhoto[]) => ({
  photos: photos.map(({ base64 }) => ({ dataBase64: base64 })),
  previews: photos.map(photoDataAddress),
});

/** A waiting message's photos as a draft holds them. The type is empty where it is missing or unknown. */
export const draftPhotosOf = ({ photos = [], previews = [] }: OutboxMessage): DraftPhoto[] =>
  photos.map(({ dataBase64 }, index) => ({
    base64: dataBase64,
    mediaType: DATA_ADDRESS.exec(previews[index] ?? '')?.[1] ?? '',
  }));
