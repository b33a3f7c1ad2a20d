import { openAddress } from './openAddress';

/** Opens an address that is only known after a wait, such as that of a stored file. Call it in the press. */
export const openFoundAddress = async (find: () => Promise<string>): Promise<void> =>
  openAddress(await find());
