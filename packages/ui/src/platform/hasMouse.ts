/**
 * Whether somebody works with a mouse, and so with a keyboard beside the screen: a field may then take the focus by
 * itself. Where fingers are used, that would bring up a keyboard over the page.
 */
export const hasMouse = (): boolean =>
  typeof matchMedia === 'function' && matchMedia('(pointer: fine)').matches;

/** For a field that comes up by itself: whoever is writing in another one would go on in this. */
export const mayTakeFocus = (): boolean =>
  hasMouse() && !(document.activeElement as Partial<HTMLInputElement> | null)?.value;
