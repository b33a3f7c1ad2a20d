import type { RefObject } from 'react';
import { type AccessibilityRole, Platform, type Role, type ViewStyle } from 'react-native';
import { installBrowserKeyboard } from './browserKeyboard';

installBrowserKeyboard();

/** What a `Pressable` hands its style function; only browsers report hover and focus. */
export type Interaction = { pressed: boolean; hovered?: boolean; focused?: boolean };

const RING_WIDTH = 2;

/**
 * Puts a browser's keyboard on a control, as when the one it was on goes away and would leave it nowhere.
 * Phones keep no such place.
 */
export function moveFocus(to: RefObject<{ focus: () => void } | null>): void {
  if (Platform.OS === 'web') to.current?.focus();
}

/**
 * For the choices of one row: the tab key of a browser stops at one of them, the chosen one or else the first,
 * and the arrow keys lead to the others.
 */
export const rowStop = (stops: boolean) =>
  Platform.OS === 'web' && ({ tabIndex: stops ? 0 : -1 } as const);

/**
 * For the choices of an open list. A browser's arrow keys go through them under a role of their own, which the types
 * don't know.
 */
export const choiceState = (chosen: boolean, accessibilityRole: AccessibilityRole) =>
  Platform.OS === 'web'
    ? { role: 'menuitemradio' as string as Role, 'aria-checked': chosen }
    : { accessibilityRole, 'aria-selected': chosen };

/** For a text entry: a phone's keyboard goes with its Enter key, a browser's focus has no need to. */
export const focusStaysOnEnter = Platform.OS === 'web' && { blurOnSubmit: false };

/**
 * Lets the escape key empty a search; in an empty one it leaves the dialog around. Only browsers tell of keys,
 * and their dialogs close when one comes up.
 */
export const clearsOnEscape = (text: string | undefined, clear: () => void): object => ({
  onKeyUp: (event: KeyboardEvent) => {
    if (event.key !== 'Escape' || !text) return;
    event.stopPropagation();
    clear();
  },
});

/** The outline that shows where the keyboard is. A negative offset draws it inside the edge. */
export function focusRing(color: string, offset = 2): ViewStyle {
  return {
    outlineColor: color,
    outlineStyle: 'solid',
    outlineWidth: RING_WIDTH,
    outlineOffset: offset,
  };
}

/** The ring around a text field that has the focus. On a phone its coloured border is enough. */
export const entryFrameRing = (color: string): ViewStyle | undefined =>
  Platform.OS === 'web' ? focusRing(color, -1) : undefined;

/** For a text entry inside a frame: the frame shows the focus, so the entry draws no ring as well. */
export const framedEntry: ViewStyle = { outlineStyle: 'solid', outlineWidth: 0 };
