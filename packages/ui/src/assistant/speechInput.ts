/** No device of this build listens: the voice button never shows. */
export const speechSupported = (): boolean => false;

export interface ListenOptions {
  /** The language that is spoken, as "en-UG". */
  language?: string;
}

/** Gives what was said. */
export const listenOnce = async (_options?: ListenOptions): Promise<string> => {
  throw new Error('Voice input is not available — please type instead.');
};
