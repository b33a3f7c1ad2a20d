import {
  focusRing,
  type Interaction,
  type Link,
  linkProps,
  Pressable,
  TOKENS,
  useTheme,
} from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

interface Props extends Link {
  disabled?: boolean;
  testID: string;
  children: ReactNode;
}

export function PressableCard({ href, onPress, disabled, testID, children }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      {...linkProps({ href, onPress, disabled })}
      accessibilityRole={href === undefined ? 'button' : 'link'}
      disabled={disabled}
      testID={testID}
      style={({ pressed, hovered, focused }: Interaction) => [
        styles.card,
        { backgroundColor: theme.elevated, borderColor: theme.border },
        (pressed || hovered) && { backgroundColor: theme.neutralBg },
        disabled && styles.disabled,
        focused && focusRing(theme.text),
      ]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 4,
    minHeight: TOKENS.touchTarget,
    justifyContent: 'center',
    padding: 12,
    borderWidth: 1,
    borderRadius: TOKENS.radius.lg,
  },
  disabled: { opacity: 0.45 },
});
