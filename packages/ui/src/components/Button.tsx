import { Children, type ReactNode, type Ref } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { Icon } from '../icons/Icon';
import type { IconName } from '../icons/iconNames';
import { WarningIcon } from '../icons/WarningIcon';
import { colorMix } from '../theme/colorMix';
import { useTheme } from '../theme/ThemeProvider';
import type { Theme } from '../theme/themes';
import { TOKENS, TYPE } from '../theme/tokens';
import { accentColor } from './accent';
import { focusRing, type Interaction } from './interaction';
import { linkProps } from './link';
import { Pressable, type PressableProps } from './Pressable';
import { isTextOnly, Text } from './Text';

export type ButtonVariant = 'primary' | 'secondary' | 'danger';
export type ButtonSize = 'sm' | 'md' | 'lg';

export interface ButtonProps {
  ref?: Ref<View>;
  variant?: ButtonVariant;
  size?: ButtonSize;
  /** Where the button leads. A link of the navigation brings it along with `onPress`. */
  href?: string;
  onPress?: PressableProps['onPress'];
  /** Each of several quick presses is meant, as on the way through pages. */
  repeats?: boolean;
  disabled?: boolean;
  /** For one of several that work as a choice: whether it is the chosen one. */
  chosen?: boolean;
  /** Shows a spinner and ignores presses. */
  loading?: boolean;
  /** Stretches across the container instead of hugging the label. */
  block?: boolean;
  icon?: IconName;
  trailingIcon?: IconName;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** The label. */
  children?: ReactNode;
}

const SIZES = {
  sm: {
    frame: { minHeight: TOKENS.touchTarget, paddingHorizontal: 12, borderRadius: TOKENS.radius.md },
    label: { fontSize: TYPE.label.fontSize, lineHeight: 18 },
    icon: 16,
    hitSlop: { top: 2, bottom: 2 },
  },
  md: {
    frame: { minHeight: TOKENS.touchTarget, paddingHorizontal: 18, borderRadius: TOKENS.radius.md },
    label: { fontSize: TYPE.button.fontSize, lineHeight: 20 },
    icon: 18,
    hitSlop: undefined,
  },
  lg: {
    frame: { minHeight: 52, paddingHorizontal: 24, borderRadius: TOKENS.radius.lg },
    label: { fontSize: TYPE.heading.fontSize - 2, lineHeight: 22 },
    icon: 20,
    hitSlop: undefined,
  },
} as const;

const PRESSED_FILL: ViewStyle = { opacity: 0.86 };
const HOVERED_FILL: ViewStyle = { opacity: 0.94 };

const VARIANTS: Record<
  ButtonVariant,
  (theme: Theme) => {
    fill: string;
    border: string;
    content: string;
    pressed: ViewStyle;
    hovered: ViewStyle;
  }
> = {
  primary: (theme) => ({
    fill: theme.primaryAction,
    border: 'transparent',
    content: theme.onPrimaryAction,
    pressed: PRESSED_FILL,
    hovered: HOVERED_FILL,
  }),
  secondary: (theme) => ({
    fill: theme.elevated,
    border: theme.border,
    content: theme.text,
    pressed: { backgroundColor: theme.neutralBg },
    hovered: { backgroundColor: colorMix(theme.neutralBg, 50, theme.elevated) },
  }),
  danger: (theme) => ({
    fill: theme.alert,
    border: 'transparent',
    content: theme.onAlert,
    pressed: PRESSED_FILL,
    hovered: HOVERED_FILL,
  }),
};

export function Button({
  ref,
  chosen,
  variant = chosen === false ? 'secondary' : 'primary',
  size = 'md',
  href,
  onPress,
  repeats,
  disabled = false,
  loading = false,
  block = false,
  icon,
  trailingIcon,
  accessibilityLabel,
  style,
  testID,
  children,
}: ButtonProps) {
  const theme = useTheme();
  const look = VARIANTS[variant](theme);
  const { frame, label, icon: iconSize, hitSlop } = SIZES[size];
  const inert = disabled || loading;

  const labelStyle = [styles.label, label, { color: look.content }];
  const asLabel = (text: ReactNode) => <Text style={labelStyle}>{text}</Text>;

  return (
    <Pressable
      {...linkProps({ href, onPress, disabled: inert })}
      ref={ref}
      repeats={repeats}
      accessibilityRole={href === undefined ? 'button' : 'link'}
      accessibilityLabel={accessibilityLabel}
      aria-busy={loading}
      accessibilityState={{ selected: chosen }}
      // In a browser, buttons are pressed rather than selected.
      {...{ 'aria-pressed': chosen }}
      disabled={inert}
      hitSlop={hitSlop}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.frame,
        frame,
        { backgroundColor: look.fill, borderColor: look.border },
        block && styles.block,
        hovered && !inert && look.hovered,
        pressed && !inert && look.pressed,
        disabled && styles.disabled,
        focused && focusRing(accentColor(theme)),
        style,
      ]}
    >
      {loading && <ActivityIndicator size="small" color={look.content} />}
      {variant === 'danger' && !loading && <WarningIcon size={iconSize - 2} color={look.content} />}
      {icon && !loading && <Icon name={icon} size={iconSize} color={look.content} />}
      {isTextOnly(children)
        ? children !== undefined && asLabel(children)
        : // Texts that stand between elements need a text element of their own on a phone.
          Children.map(Children.toArray(children), (child) =>
            isTextOnly(child) ? asLabel(child) : child,
          )}
      {trailingIcon && <Icon name={trailingIcon} size={iconSize} color={look.content} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minWidth: TOKENS.touchTarget,
    maxWidth: '100%',
    paddingVertical: 8,
    borderWidth: 1,
  },
  block: { alignSelf: 'stretch', width: '100%', flexShrink: 1 },
  disabled: { opacity: 0.45 },
  // A browser would keep a long word whole, beyond the edge.
  label: { fontWeight: '600', textAlign: 'center', flexShrink: 1, minWidth: 0 },
});
