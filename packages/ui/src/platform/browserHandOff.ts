import { openAddress } from './openAddress';

/** Sends the person to a page that will bring them back by one of the application's deep links. */
export const handOffToBrowser = (address: string): Promise<void> => openAddress(address);

/** Where such a page brings them back to, by the deep link that phones know. */
export const returnAddress = (deepLink: string): string => deepLink;
