import type { ReactNode } from 'react';
import { Image, type ImageProps } from 'react-native';
import { pictureAddress } from './pictureAddress';
import { useFailedTries } from './useFailedTries';

export interface RemoteImageProps extends Omit<ImageProps, 'source' | 'src' | 'onError'> {
  /** An address, or a path of the service. */
  uri?: string | null;
  /** Tried when the first one fails. */
  fallbackUri?: string | null;
  /** What paths of the service are joined to. */
  baseUrl?: string;
  /** Shown when no address is left, or there never was one. */
  fallback?: ReactNode;
  /** A change starts again from the first address. */
  retryKey?: unknown;
}

/** A picture from the service or the web, with a second address and a stand-in. */
export function RemoteImage({
  uri,
  fallbackUri,
  baseUrl = '',
  fallback = null,
  retryKey,
  ...picture
}: RemoteImageProps) {
  const addresses = [uri, fallbackUri].flatMap((given) => {
    const address = given?.trim();
    return address ? pictureAddress(baseUrl, address) : [];
  });
  const [first, second] = [...new Set(addresses)];
  const [failed, reportFailure] = useFailedTries(first, second, retryKey);

  const address = [first, second][failed];
  if (!address) return fallback;
  // Each address has a picture of its own: a late report then comes from the one that failed.
  return <Image key={address} {...picture} source={{ uri: address }} onError={reportFailure} />;
}
