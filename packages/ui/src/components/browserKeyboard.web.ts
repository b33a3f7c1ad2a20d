const ENTER = ['Enter'];
const SPACE = [' '];

/** The keys by which people press a control of each role, where the toolkit leaves them out. */
const MISSING_KEYS: Record<string, string[]> = {
  link: ENTER,
  tab: SPACE,
  menuitem: SPACE,
  option: SPACE,
  checkbox: SPACE,
  radio: SPACE,
  switch: SPACE,
};

function pressByKey(event: KeyboardEvent): void {
  const control = event.target;
  if (!(control instanceof HTMLElement) || !control.matches('div[tabindex]')) return;
  if (event.ctrlKey || event.metaKey || event.altKey) return;
  if (!MISSING_KEYS[control.getAttribute('role') ?? '']?.includes(event.key)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  if (!event.repeat) control.click();
}

/** The toolkit also reports focus that came by a click or a tap; that shows no ring. */
const RING_FOR_KEYBOARD_ONLY = '[tabindex]:not(:focus-visible) { outline: none !important; }';

/** Makes every control of the page work by keyboard, and only then show where the focus is. */
export function installBrowserKeyboard(): void {
  if (typeof document === 'undefined') return;
  document.addEventListener('keydown', pressByKey, true);
  const style = document.createElement('style');
  style.textContent = RING_FOR_KEYBOARD_ONLY;
  document.head.append(style);
}
