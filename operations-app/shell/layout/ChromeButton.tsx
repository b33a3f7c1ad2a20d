import {
  focusRing,
  Icon,
  type IconName,
  type Interaction,
  linkProps,
  Pressable,
  Text,
  TOKENS,
  textStyle,
  tintChrome,
  useTheme,
} from '@vemora/ui';

interface Props {
  icon: IconName;
  label: string;
  /** Shows the icon alone; the label is still read out. */
  hideLabel?: boolean;
  /** Whether what the button opens is open. */
  expanded?: boolean;
  /** Where the button leads. */
  href?: string;
  onPress: () => void;
}

/** A quiet button on the navigation's chrome. */
export function ChromeButton({ icon, label, hideLabel, expanded, href, onPress }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      {...linkProps({ href, onPress })}
      accessibilityRole={href === undefined ? 'button' : 'link'}
      accessibilityLabel={label}
      aria-expanded={expanded}
      style={({ pressed, hovered, focused }: Interaction) => [
        {
          flexDirection: 'row',
          alignItems: 'center',
          gap: 10,
          minHeight: TOKENS.touchTarget,
          minWidth: TOKENS.touchTarget,
          justifyContent: hideLabel ? 'center' : 'flex-start',
          paddingHorizontal: hideLabel ? 0 : 10,
          borderRadius: TOKENS.radius.md,
        },
        (pressed || hovered) && { backgroundColor: tintChrome(theme.chromeText, theme, 12) },
        focused && focusRing(theme.chromeText),
      ]}
    >
      <Icon name={icon} size={hideLabel ? 22 : 18} color={theme.chromeText} />
      {!hideLabel && <Text style={[textStyle('label'), { color: theme.chromeText }]}>{label}</Text>}
    </Pressable>
  );
}
