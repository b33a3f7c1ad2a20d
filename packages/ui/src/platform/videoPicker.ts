export interface DeviceVideo {
  fileName?: string | null;
  /** Such as "video/mp4". */
  mediaType?: string;
  /** In bytes. */
  size?: number;
  /** In seconds, where the device can tell. */
  duration?: number;
  /** Reads a part of the file, as base64 text. */
  read: (position: number, length: number) => Promise<string>;
}

export interface VideoPicker {
  /** Asks the person where needed; gives whether they allow it. */
  askPermission(): Promise<boolean>;
  /** Lets the person choose one video, as it is. Null: cancelled. */
  pick(): Promise<DeviceVideo | null>;
}

/** Loaded with the first video, not when the application starts. */
const devicePicker = () => import('expo-image-picker');
const deviceFiles = () => import('expo-file-system/legacy');

export const videoPicker: VideoPicker = {
  async askPermission() {
    const device = await devicePicker();
    return (await device.requestMediaLibraryPermissionsAsync()).granted;
  },
  async pick() {
    const device = await devicePicker();
    const files = await deviceFiles();
    const { assets } = await device.launchImageLibraryAsync({ mediaTypes: ['videos'], quality: 1 });
    const video = assets?.[0];
    if (!video) return null;
    const sizeOfFile = async () => {
      const file = await files.getInfoAsync(video.uri);
      return file.exists ? file.size : undefined;
    };
    return {
      fileName: video.fileName,
      mediaType: video.mimeType,
      size: video.fileSize || (await sizeOfFile()),
      duration: video.duration ? video.duration / 1000 : undefined,
      read: (position, length) =>
        files.readAsStringAsync(video.uri, {
          encoding: files.EncodingType.Base64,
          position,
          length,
        }),
    };
  },
};
