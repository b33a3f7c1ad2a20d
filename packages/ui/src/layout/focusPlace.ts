import type { RefObject } from 'react';
import type { View } from 'react-native';

/**
 * Takes a browser's keyboard to a part of the page that has come to the front: back to where it was in
 * there, or else to its beginning. Phones keep no such place.
 * @param place The part; while it has the keyboard, its keys scroll it.
 * @param shown What it shows, such as the open record's id; nothing while it isn't the place to work in.
 * @param name What screen readers call it until its heading is there.
 */
export const useFocusPlace = (
  _place: RefObject<View | null>,
  _shown: string | undefined,
  _name?: string,
): void => {};
