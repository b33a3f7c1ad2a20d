import type { GestureResponderEvent } from 'react-native';

/** Browsers count the clicks that follow closely on each other; phones and keyboards don't. */
const clicksOf = (event: GestureResponderEvent | undefined): number =>
  Number((event?.nativeEvent as { detail?: number } | undefined)?.detail ?? 1);

/**
 * For a button that stays in its place while what it does changes, as from step to step: the second click of
 * a double one was meant for what stood there before.
 */
export const singlePress = (act: () => unknown) => (event?: GestureResponderEvent) => {
  if (clicksOf(event) <= 1) act();
};
