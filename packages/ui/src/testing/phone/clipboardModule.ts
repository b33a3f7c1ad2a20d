/** The phone's clipboard. A test can spy on it, to refuse a text or to see what came there. */
export const clipboardModule = {
  setStringAsync: async (_text: string) => true,
};
