import { Children, type ReactNode, type Ref } from 'react';
import { Platform, Text as PlatformText, type TextProps as PlatformTextProps } from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { type Theme, tintForeground } from '../theme/themes';
import { TOKENS, TYPE, type TypeVariant } from '../theme/tokens';
import { accentColor } from './accent';

export interface TextProps extends PlatformTextProps {
  ref?: Ref<PlatformText>;
}

const KIT_FONT = {
  fontFamily: TOKENS.fontFamily,
  ...(Platform.OS === 'web' &&
    ({
      // No line with a single last word.
      textWrapStyle: 'pretty',
      // A long word, such as an address, breaks at its box's edge.
      maxWidth: '100%',
    } as object)),
};

/** Views hand this on to Android by themselves, the platform's text doesn't. */
const liveRegion = (live: TextProps['aria-live']) =>
  live && Platform.OS === 'android'
    ? { accessibilityLiveRegion: live === 'off' ? ('none' as const) : live }
    : undefined;

const FIGURE_AND_BLANK = /UGX (?=\d)|\d (?=(?:min|h|km|m|kg)\b)/g;

/** Marks that nobody sees, and that turn round what follows: in somebody's name, the figures that stand behind it. */
const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** A figure stays in one line with its currency or unit, and reads from left to right. */
function asDrawn(children: ReactNode): ReactNode {
  if (typeof children === 'string') {
    return children
      .replace(DIRECTION_MARKS, '')
      .replace(FIGURE_AND_BLANK, (found) => `${found.slice(0, -1)}\u00a0`);
  }
  if (!Array.isArray(children)) return children;
  return isTextOnly(children)
    ? asDrawn(Children.toArray(children).join(''))
    : children.map((child) => asDrawn(child));
}

/** The platform's text in the kit font; the system's text-size setting may double it, no more. */
export function Text({ style, maxFontSizeMultiplier = 2, children, ...rest }: TextProps) {
  return (
    <PlatformText
      {...rest}
      {...liveRegion(rest['aria-live'])}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[KIT_FONT, style]}
    >
      {asDrawn(children)}
    </PlatformText>
  );
}

/** The kit font joined with a style of the type scale, for texts that are styled by hand. */
export const textStyle = (variant: TypeVariant) => ({ ...KIT_FONT, ...TYPE[variant] });

export type TextTone = 'default' | 'muted' | 'accent' | 'alert';

const TONE_COLOR: Record<TextTone, (theme: Theme) => string> = {
  default: (theme) => theme.text,
  muted: (theme) => theme.textMuted,
  accent: accentColor,
  alert: (theme) => tintForeground(theme.alert, theme),
};

/** The variants that head something, with their place in the page's outline. */
const HEADING_LEVEL: Partial<Record<TypeVariant, number>> = { display: 1, title: 1, heading: 2 };

export interface ThemedTextProps extends TextProps {
  /** A style of the type scale. */
  variant?: TypeVariant;
  tone?: TextTone;
}

export function ThemedText({
  variant = 'body',
  tone = 'default',
  style,
  accessibilityRole = HEADING_LEVEL[variant] ? 'header' : undefined,
  ...rest
}: ThemedTextProps) {
  const theme = useTheme();
  return (
    <Text
      aria-level={accessibilityRole === 'header' ? HEADING_LEVEL[variant] : undefined}
      {...rest}
      accessibilityRole={accessibilityRole}
      style={[textStyle(variant), { color: TONE_COLOR[tone](theme) }, style]}
    />
  );
}

/** Whether children are nothing but texts and numbers, so that they can be drawn as one label. */
export const isTextOnly = (children: ReactNode): boolean =>
  Children.toArray(children).every(
    (child) => typeof child === 'string' || typeof child === 'number',
  );

/** What a screen reader would read of children that are nothing but text. */
export const spokenText = (children: ReactNode): string =>
  isTextOnly(children) ? Children.toArray(children).join('') : '';

/** What a caller gave to show: a text in the style that is set here, an element as it is. */
export const TextOrElement = ({ children, ...text }: ThemedTextProps) =>
  isTextOnly(children) ? <ThemedText {...text}>{children}</ThemedText> : children;
