import { type Theme, tintForeground } from '../theme/themes';

/** The colour of focus rings, selections and accent text: readable on every ground of the theme. */
export const accentColor = (theme: Theme): string => tintForeground(theme.primaryAction, theme);

/** The brand's accent in full, for borders and as the base of tints. */
export const brandAccent = (theme: Theme): string => theme.chromeAccent ?? theme.primaryAction;
