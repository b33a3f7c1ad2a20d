import { useEffect, useId, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { brandAccent } from '../components/accent';
import { focusRing, type Interaction } from '../components/interaction';
import { linkProps } from '../components/link';
import { Pressable } from '../components/Pressable';
import { Text, textStyle } from '../components/Text';
import { Icon } from '../icons/Icon';
import { Moving } from '../platform/Moving';
import type { Moment, Motion } from '../platform/motion';
import { useReducedMotion } from '../platform/reducedMotion';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';
import { ASSISTANT_FAB_SIZE } from './floatingAssistant';
import { useSafeInsets } from './insets';

export interface AssistantFabProps {
  /** The assistant's address. */
  href?: string;
  onPress?: () => void;
  /** Keeps clear of what the device's bottom edge takes. */
  bottomInset?: boolean;
  /** The current route. A change reads anew whether the keyboard is shown. */
  routeKey?: string;
  testID?: string;
}

function useKeyboardShown(routeKey: string | undefined): boolean {
  const [shown, setShown] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a route may close the keyboard unheard
  useEffect(() => {
    setShown(Keyboard.isVisible());
    const events = [
      Keyboard.addListener('keyboardDidShow', () => setShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setShown(false)),
    ];
    return () => {
      for (const event of events) event.remove();
    };
  }, [routeKey]);
  return shown;
}

const STEPS = 12;
const backwards = (left: number) => left * left * (2.6 * left - 1.6);

/** Runs a little past its end on the way there. */
const ENTRANCE = Array.from({ length: STEPS + 1 }, (_, step): Moment => {
  const progress = 1 - backwards(1 - step / STEPS);
  return {
    at: (TOKENS.motion.base * step) / STEPS,
    opacity: Math.min(1, progress),
    scale: 0.6 + 0.4 * progress,
  };
}) as unknown as Motion;

const HINT = 'Opens Vemora AI full screen. Go back to return here.';

/** Opens the assistant from the lower right corner of the area that holds it. */
export function AssistantFab({
  href,
  onPress,
  bottomInset = false,
  routeKey,
  testID = 'assistant-fab',
}: AssistantFabProps) {
  const theme = useTheme();
  const insets = useSafeInsets();
  const keyboardShown = useKeyboardShown(routeKey);
  const reducedMotion = useReducedMotion();
  const hintId = useId();
  const [wasHidden, setWasHidden] = useState(false);
  if (keyboardShown) {
    // What the keyboard hid comes back whole, without a second entrance.
    if (!wasHidden) setWasHidden(true);
    return null;
  }

  const accent = brandAccent(theme);
  return (
    <Moving
      motion={ENTRANCE}
      still={reducedMotion || wasHidden}
      testID={`${testID}-place`}
      style={[styles.place, { bottom: spacing(4) + (bottomInset ? insets.bottom : 0) }]}
    >
      <Pressable
        {...linkProps({ href, onPress })}
        role={href === undefined ? 'button' : 'link'}
        aria-label="Open Vemora AI"
        accessibilityHint={HINT}
        // Browsers know no hints: there the button refers to the unseen text inside.
        aria-describedby={hintId}
        testID={testID}
        style={({ pressed, focused }: Interaction) => [
          styles.button,
          TOKENS.elevation.raised,
          { backgroundColor: theme.chrome, borderColor: accent },
          pressed && styles.pressed,
          focused && [focusRing(accent), styles.focused],
        ]}
      >
        <Icon name="assistant" size={22} color={theme.chromeText} />
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1.5}
          style={[textStyle('label'), styles.label, { color: theme.chromeText }]}
        >
          Chat with Vemora AI
        </Text>
        <Text nativeID={hintId} style={styles.hint}>
          {HINT}
        </Text>
      </Pressable>
    </Moving>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: spacing(4), maxWidth: '90%', pointerEvents: 'box-none' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    height: ASSISTANT_FAB_SIZE,
    paddingHorizontal: 12,
    borderWidth: 2,
    borderRadius: ASSISTANT_FAB_SIZE / 2,
    shadowColor: TOKENS.shadowColor,
  },
  pressed: { opacity: 0.85 },
  focused: { outlineWidth: 3 },
  label: { flexShrink: 1 },
  hint: { display: 'none' },
});
