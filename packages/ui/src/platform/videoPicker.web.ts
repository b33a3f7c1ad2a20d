import { base64Of, chooseFile } from './browserFiles';
import type { VideoPicker } from './videoPicker';

export type { DeviceVideo, VideoPicker } from './videoPicker';

/** Nothing for a video that this browser can't play. */
async function durationOf(file: File): Promise<number | undefined> {
  const address = URL.createObjectURL(file);
  const video = document.createElement('video');
  try {
    return await new Promise((resolve) => {
      video.onloadedmetadata = () =>
        resolve(Number.isFinite(video.duration) ? video.duration : undefined);
      video.onerror = () => resolve(undefined);
      video.preload = 'metadata';
      video.src = address;
    });
  } finally {
    URL.revokeObjectURL(address);
  }
}

/** Choosing a file is the permission. */
export const videoPicker: VideoPicker = {
  askPermission: async () => true,
  async pick() {
    const file = await chooseFile('video/*');
    if (!file) return null;
    return {
      fileName: file.name,
      mediaType: file.type || undefined,
      size: file.size,
      duration: await durationOf(file),
      read: (position, length) => base64Of(file.slice(position, position + length)),
    };
  },
};
