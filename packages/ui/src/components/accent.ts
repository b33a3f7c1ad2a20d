import { type Theme, tintForeground } from '../theme/themes';

/** The colour of focus rings, selections and accent text. */
export const accentColor = (theme: Theme): string => tintForeground(theme.primaryAction, theme);
