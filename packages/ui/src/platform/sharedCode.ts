/** On a phone all code is in the application's package. */
export const sharedCode = async (): Promise<void> => {};
