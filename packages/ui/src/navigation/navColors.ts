import { brandAccent } from '../components/accent';
import { type Theme, tintBackground, tintChrome, tintForeground } from '../theme/themes';

/** What navigation is drawn on: the theme's chrome, or the page. */
export type NavTone = 'chrome' | 'surface';

export function navColors(theme: Theme, tone: NavTone) {
  const accent = brandAccent(theme);
  if (tone === 'surface') {
    return {
      bar: theme.surface,
      divider: theme.border,
      active: tintForeground(accent, theme, 35),
      inactive: theme.textMuted,
      indicator: tintBackground(accent, theme, 18),
    };
  }
  return {
    bar: theme.chrome,
    divider: tintChrome(theme.chromeText, theme, 16),
    active: theme.chromeText,
    inactive: tintChrome(theme.chromeText, theme, 90),
    indicator: tintChrome(accent, theme, 30),
  };
}
