import { useEffect, useState } from 'react';
import { Animated, Easing, Keyboard, Pressable, StyleSheet } from 'react-native';
import { brandAccent } from '../components/accent';
import { focusRing, type Interaction } from '../components/interaction';
import { Text, textStyle } from '../components/Text';
import { Icon } from '../icons/Icon';
import { useReducedMotion } from '../platform/reducedMotion';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';
import { ASSISTANT_FAB_SIZE } from './floatingAssistant';
import { useSafeInsets } from './insets';

export interface AssistantFabProps {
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

/** Runs from 0 to 1, a little past it on the way. Once at 1 it stays there. */
function useEntrance(skipped: boolean): Animated.Value {
  const [entrance] = useState(() => new Animated.Value(skipped ? 1 : 0));
  useEffect(() => {
    if (skipped) {
      entrance.setValue(1);
      return;
    }
    const animation = Animated.timing(entrance, {
      toValue: 1,
      duration: TOKENS.motion.base,
      easing: Easing.out(Easing.back(1.6)),
      useNativeDriver: false,
    });
    animation.start();
    return () => animation.stop();
  }, [entrance, skipped]);
  return entrance;
}

/** Opens the assistant from the lower right corner of the area that holds it. */
export function AssistantFab({
  onPress,
  bottomInset = false,
  routeKey,
  testID = 'assistant-fab',
}: AssistantFabProps) {
  const theme = useTheme();
  const insets = useSafeInsets();
  const keyboardShown = useKeyboardShown(routeKey);
  const reducedMotion = useReducedMotion();
  // A button that the keyboard hides on its way in comes back whole.
  const entrance = useEntrance(reducedMotion || keyboardShown);
  if (keyboardShown) return null;

  const accent = brandAccent(theme);
  const scale = entrance.interpolate({ inputRange: [0, 1], outputRange: [0.6, 1] });
  return (
    <Animated.View
      testID={`${testID}-place`}
      style={[
        styles.place,
        { bottom: spacing(4) + (bottomInset ? insets.bottom : 0) },
        { opacity: entrance, transform: [{ scale }] },
      ]}
    >
      <Pressable
        role="button"
        aria-label="Open Vemora AI"
        accessibilityHint="Opens Vemora AI full screen. Go back to return here."
        onPress={onPress}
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
      </Pressable>
    </Animated.View>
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
});
