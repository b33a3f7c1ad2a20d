/** Shows another path in a browser's address bar without opening it. It counts from the next reload. */
export const showPath = (_path: string): void => {};

/** Says only this in a browser's title, until what it gives back is called. */
export const coverTitle = (_title: string) => () => {};
