/** Phones report nothing of use here: the connection is learned from the requests themselves. */
export const deviceSaysOnline = (): boolean | undefined => undefined;
export const onConnectionEvent = (_listener: (online: boolean) => void): void => {};
