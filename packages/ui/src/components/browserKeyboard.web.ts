const ENTER = ['Enter'];
const SPACE = [' '];

/** The keys by which people press a control of each role, where the toolkit leaves them out. */
const MISSING_KEYS: Record<string, string[]> = {
  link: ENTER,
  tab: SPACE,
  menuitemradio: SPACE,
  option: SPACE,
  checkbox: SPACE,
  radio: SPACE,
  switch: SPACE,
};

function pressByKey(event: KeyboardEvent): void {
  const control = event.target;
  // A key that is held down would go on to press whatever takes the control's place, or send its form again.
  if (event.repeat && event.key === 'Enter' && control instanceof HTMLElement) {
    if (control.matches('button, a[href], input')) event.preventDefault();
  }
  if (!(control instanceof HTMLElement) || !control.matches('div[tabindex], a[role=tab]')) return;
  if (event.ctrlKey || event.metaKey || event.altKey) return;
  if (!MISSING_KEYS[control.getAttribute('role') ?? '']?.includes(event.key)) return;
  event.preventDefault();
  event.stopImmediatePropagation();
  if (!event.repeat) control.click();
}

const CHOICES = '[role=menuitemradio], [role=tab], [role=radio]';

/** The arrow keys go through the choices of a list and around its ends. */
function moveByArrow(event: KeyboardEvent): void {
  const choice = event.target;
  if (!(choice instanceof HTMLElement) || !choice.matches(CHOICES)) return;
  if (event.ctrlKey || event.metaKey || event.altKey) return;
  const group = choice.closest('[role=menu], [role=tablist], [role=radiogroup]');
  const choices = [...(group?.querySelectorAll<HTMLElement>(CHOICES) ?? [])];
  const place = choices.indexOf(choice);
  const places: Record<string, number> = {
    ArrowDown: place + 1,
    ArrowRight: place + 1,
    ArrowUp: place - 1,
    ArrowLeft: place - 1,
    Home: 0,
    End: -1,
  };
  const next = places[event.key];
  if (next === undefined) return;
  event.preventDefault();
  choices.at(next % choices.length)?.focus();
}

/** What may have the keyboard though the tab key leaves it out. */
const REACHED = `${CHOICES}, [aria-disabled=true]`;

/**
 * The toolkit also reports focus that came by a click or a tap; that shows no ring. Nor does a part of the
 * page that only the page itself can put the keyboard on. What scrolls shows it inside its edge, where
 * nothing cuts it off.
 */
const RINGS = [
  `[tabindex]:not(:focus-visible), [tabindex="-1"]:not(${REACHED}) { outline: none !important; }`,
  'div[tabindex="0"]:not([role]) { outline-offset: -2px; }',
];

/**
 * A contrast theme takes away the backgrounds that tell what is chosen: there a double outline does. It comes after the
 * rule by which outlines go, and so holds over it.
 */
const CHOSEN = `@media (forced-colors: active) {
  :is([aria-selected=true], [aria-pressed=true], [aria-checked=true], [aria-current]):not(:focus-visible) {
    outline: 3px double Highlight !important;
    outline-offset: -3px;
  }
}`;

/** Makes every control of the page work by keyboard, and only then show where the focus is. */
export function installBrowserKeyboard(): void {
  if (typeof document === 'undefined') return;
  document.addEventListener('keydown', pressByKey, true);
  document.addEventListener('keydown', moveByArrow, true);
  const style = document.createElement('style');
  document.head.append(style);
  // Rule by rule: hosts forbid texts in a page's styles.
  for (const rule of [...RINGS, CHOSEN]) {
    style.sheet?.insertRule(rule, style.sheet.cssRules.length);
  }
}
