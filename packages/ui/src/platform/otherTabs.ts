// A browser runs the application in several tabs over the same storage. A phone runs it once.

export const tellOtherTabs = (_subject: string, _message: string): void => {};

/** Gives back the way to stop listening. */
export const onWordFromOtherTabs =
  (_subject: string, _listener: (message: string) => void) => () => {};

/** Lets the other tabs know of something that holds in this one, until what it gives back is called. */
export const showOtherTabs = (_sign: string) => () => {};

/** What any tab shows now, this one too. */
export const shownInTabs = async (): Promise<string[]> => [];

/** Does work on what the tabs share while no other tab works under the same name. */
export const oneTabAtATime = <Result>(
  _name: string,
  work: () => Promise<Result>,
): Promise<Result> => work();

/** Ends the names of entries that each tab keeps for itself. */
export const ofThisTab = (): string => '';
