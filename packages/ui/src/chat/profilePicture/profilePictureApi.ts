import type { ServiceRequest } from '../serviceRequest';

/** The picture that people see beside someone's messages. */
export interface ProfilePicture {
  url?: string | null;
  /** Who sees the picture, in the service's words. */
  shownAs?: string;
}

export interface ProfilePictureUpload {
  dataBase64: string;
  filename: string;
}

export interface ProfilePictureApi {
  get(): Promise<ProfilePicture>;
  upload(picture: ProfilePictureUpload): Promise<ProfilePicture>;
  remove(): Promise<ProfilePicture>;
}

/** @param base What the application's paths begin with. */
export function makeProfilePictureApi(request: ServiceRequest, base: string): ProfilePictureApi {
  const call = (...options: [Parameters<ServiceRequest>[1]?]) =>
    request(`${base}/profile-picture`, ...options) as Promise<ProfilePicture>;
  return {
    get: () => call(),
    upload: (body) => call({ method: 'POST', body }),
    remove: () => call({ method: 'DELETE' }),
  };
}

const FILE_NAMES: Partial<Record<string, string>> = {
  'image/jpeg': 'profile.jpg',
  'image/png': 'profile.png',
  'image/webp': 'profile.webp',
};

export const profilePictureFileName = (mediaType: string): string =>
  FILE_NAMES[mediaType] ?? 'profile.jpg';
