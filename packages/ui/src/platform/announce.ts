/** How a polite live region that comes with its words is marked. */
export const LIVE_WITH_WORDS = 'polite';

/** Reads a text out when it appears or changes. Android does so by itself, in live regions. */
export const useAnnouncement = (_text: string | null | undefined, _isAlert?: boolean): void => {};
