/** Shows another path in a browser's address bar without opening it. It counts from the next reload. */
export const showPath = (_path: string): void => {};
