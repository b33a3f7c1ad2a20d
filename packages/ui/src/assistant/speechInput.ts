/** No device of this build listens: the voice button never shows. */
export const speechSupported = (): boolean => false;

/** Gives what was said. */
export const listenOnce = async (_options?: object): Promise<string> => {
  throw new Error('Voice input is not available — please type instead.');
};
