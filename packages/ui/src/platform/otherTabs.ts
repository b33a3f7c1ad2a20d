// A browser runs the application in several tabs over the same storage. A phone runs it once.

export const tellOtherTabs = (_subject: string, _message: string): void => {};

/** Gives back the way to stop listening. */
export const onWordFromOtherTabs =
  (_subject: string, _listener: (message: string) => void) => () => {};

/** Does work on what the tabs share while no other tab works under the same name. */
export const oneTabAtATime = <Result>(
  _name: string,
  work: () => Promise<Result>,
): Promise<Result> => work();

/** Ends the names of entries that each tab keeps for itself. */
export const ofThisTab = (): string => '';

/** Who was last at work in this tab, over its reloads. */
export const tabPerson = {
  /** Nothing where nobody was, as in a new tab. */
  was: (_person: string): boolean | undefined => undefined,
  /** @param _person Nothing once all of theirs has gone from it. */
  note: (_person?: string): void => {},
};
