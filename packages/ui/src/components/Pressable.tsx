import type { Ref } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  // biome-ignore lint/style/noRestrictedImports: this is the one that all others use
  Pressable as PlatformPressable,
  type PressableProps as PlatformProps,
  type View,
} from 'react-native';
import { isRepeatedPress } from './repeatedPress';

export interface PressableProps extends PlatformProps {
  ref?: Ref<View>;
  /** Each of several quick presses is meant, as with a stepper or on the way through pages. */
  repeats?: boolean;
}

/**
 * The platform's control, for everything that can be pressed. The second press of a double one does nothing:
 * it was meant for what stood there before, which may have been another button, or the same one for
 * another record.
 */
export function Pressable({ onPress, repeats = false, ...rest }: PressableProps) {
  const press = (event: GestureResponderEvent) => {
    // Every press is looked at, since what comes next may take this control's place.
    if (!isRepeatedPress(event) || repeats) onPress?.(event);
    // A browser would follow a link by itself.
    else if (Platform.OS === 'web') event.preventDefault();
  };
  return <PlatformPressable {...rest} onPress={onPress && press} />;
}
