import type { Theme } from '../theme/themes';

/** The colour of one's own messages and of people's avatars. */
export const chatAccent = (theme: Theme): string => theme.chromeAccent ?? theme.primaryAction;
