import { openAddress } from './openAddress';

/** Sends the person to a page that will bring them back by one of the application's deep links. */
export const handOffToBrowser = (address: string): Promise<void> => openAddress(address);

/** Where such a page brings them back to. */
export const returnAddress = (scheme: string, path: string): string => `${scheme}://${path}`;
