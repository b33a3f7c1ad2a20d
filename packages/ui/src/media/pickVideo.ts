import { videoPicker } from '../platform/videoPicker';

export interface PickVideoOptions {
  /** The video shows a product, and may be longer. */
  productVideo?: boolean;
}

export interface PickedVideo {
  fileName: string;
  mediaType: string;
  /** In bytes. */
  size: number;
  /** The bytes from a position on, as base64 text: as many as asked for, or as there are. */
  readChunk: (position: number, length: number) => Promise<string>;
}

/** Lets the person choose one video to upload piece by piece. Gives null when they cancel. */
export async function pickVideo({
  productVideo = false,
}: PickVideoOptions = {}): Promise<PickedVideo | null> {
  const longest = productVideo ? 300 : 60;
  if (!(await videoPicker.askPermission())) throw new Error('Media permission was denied.');

  const video = await videoPicker.pick();
  if (!video) return null;
  const { fileName, mediaType, size, duration = 0, read } = video;
  if (!size) throw new Error('Could not read that video.');
  // A library offers videos of every length. A recording that was stopped at the limit is a little over it.
  if (Math.floor(duration) > longest) {
    throw new Error(`Choose a video of at most ${longest} seconds.`);
  }
  return {
    fileName: fileName || 'video.mp4',
    mediaType: mediaType || 'video/mp4',
    size,
    readChunk: async (position, length) => {
      const left = Math.min(length, size - position);
      return left > 0 ? read(position, left) : '';
    },
  };
}
