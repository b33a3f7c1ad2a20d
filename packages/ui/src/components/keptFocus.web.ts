import { hasMouse } from '../platform/hasMouse';
import { OUTCOME } from './outcomeMark';

/** Long enough for the line that says how something ended, short enough for the next key. */
const MOMENT_MS = 100;

const DIALOG = '[aria-modal=true]';
export const HEADING = 'h1, h2, h3, h4, h5, h6, [role=heading]';
/** No text fields, since a touch screen would bring up its keyboard; and nothing that only scrolls. */
const CONTROL = 'a[href], button:enabled, [role][tabindex="0"]:not([aria-disabled=true])';

const isTextField = (element?: Element): element is HTMLInputElement | HTMLTextAreaElement =>
  element instanceof HTMLInputElement || element instanceof HTMLTextAreaElement;

export const isShown = (element: Element) => element.getClientRects().length > 0;
const isOff = (element: Element) => element.matches(':disabled, [aria-disabled=true]');

/** Where elements stood that have left the page. */
const gaps = new WeakMap<Node, { parent: Node; previous: Node | null }>();

/** The first heading or control in one of some neighbours, in their order. */
function firstStop(from: Node | null, way: 'nextSibling' | 'previousSibling') {
  for (let node = from; node; node = node[way]) {
    if (!(node instanceof HTMLElement)) continue;
    const stops = `${HEADING}, ${CONTROL}`;
    const inside = [node, ...node.querySelectorAll<HTMLElement>(stops)];
    const stop = inside.find((element) => element.matches(stops) && isShown(element));
    if (stop) return stop;
  }
  return undefined;
}

/**
 * What stands nearest to where an element was: the next row of its list, else the one before, else what heads
 * it.
 */
export function nearest(gone: Node): HTMLElement | undefined {
  let top = gone;
  while (top.parentNode) top = top.parentNode;
  const gap = gaps.get(top);
  if (!gap) return undefined;
  if (!gap.parent.isConnected) return nearest(gap.parent);
  let { parent, previous } = gap as { parent: Node | null; previous: Node | null };
  while (previous && previous.parentNode !== parent)
    previous = gaps.get(previous)?.previous ?? null;
  let next = previous ? previous.nextSibling : (parent?.firstChild ?? null);
  while (parent && parent !== document.body) {
    const stop = firstStop(next, 'nextSibling') ?? firstStop(previous, 'previousSibling');
    if (stop) return stop;
    ({ nextSibling: next, previousSibling: previous, parentNode: parent } = parent);
  }
  return undefined;
}

/**
 * Browsers take the focus from a control that is switched off, as every button is while it sends something,
 * and from one that leaves the page. It comes back with the control; or else it goes to the line that says how
 * it ended, to the text field that was emptied by it, as after a chat message, or to what stands next to where the
 * control was. Never away from anything that has it.
 */
export function keepFocus(): void {
  /** The control that has the focus, or had it when it was lost. */
  let held: HTMLElement | undefined;
  /** The text field that was left last, if something stood in it. */
  let written: HTMLInputElement | HTMLTextAreaElement | undefined;
  let byKey = false;
  let waiting: ReturnType<typeof setTimeout> | undefined;
  /** From where each dialog was opened. */
  const openers = new WeakMap<Element, HTMLElement>();
  /** What the lines said when something was last pressed. */
  let told = new Map<Element, string | null>();

  /** What has come into the page since. */
  let added = new WeakSet<Node>();

  const lines = () => [...document.querySelectorAll<HTMLElement>(OUTCOME)];
  const noteLines = () => {
    told = new Map(lines().map((line) => [line, line.textContent]));
    added = new WeakSet();
  };
  /** A notice that came with a record belongs to it, and tells nobody how something ended. */
  const isPartOfMore = (line: HTMLElement) => {
    let whole: Element | undefined;
    for (let node: Element | null = line; node; node = node.parentElement) {
      if (added.has(node)) whole = node;
    }
    return whole !== undefined && whole.textContent !== line.textContent;
  };
  const isLost = () => held && document.activeElement === document.body;

  const focus = (place: HTMLElement) => {
    // Headings and lines take the focus only with it.
    if (place.tabIndex < 0) place.tabIndex = -1;
    // How something ended must be seen, also by those who pressed far below it with a finger.
    place.focus({ preventScroll: !byKey && !place.matches(OUTCOME) });
  };

  /** The control itself, or the one that opened the dialog in which it was. */
  const origin = (control: HTMLElement): HTMLElement => {
    const dialog = control.closest(DIALOG);
    const opener = dialog && !dialog.isConnected && openers.get(dialog);
    return opener ? origin(opener) : control;
  };

  /** A touch screen would bring up its keyboard. */
  const emptied = () =>
    (byKey || hasMouse()) && written?.value === '' && isShown(written) && !isOff(written)
      ? written
      : undefined;

  const settle = () => {
    clearTimeout(waiting);
    waiting = undefined;
    if (!held || !isLost()) return;
    held = origin(held);
    const stays = held.isConnected && isShown(held);
    const dialog = [...document.querySelectorAll(DIALOG)].at(-1);
    const reachable = (place: HTMLElement) => !dialog || dialog.contains(place);
    const place =
      stays && !isOff(held)
        ? held
        : (lines().find(
            (line) =>
              isShown(line) &&
              reachable(line) &&
              told.get(line) !== line.textContent &&
              !isPartOfMore(line),
          ) ?? (stays ? emptied() : nearest(held)));
    if (place && reachable(place)) focus(place);
  };

  document.addEventListener('focusin', ({ target }) => {
    if (!(target instanceof HTMLElement) || target.matches('[role=none]')) return;
    const dialog = target.closest(DIALOG);
    if (dialog && held && !dialog.contains(held) && !openers.has(dialog)) openers.set(dialog, held);
    if (isTextField(held) && held !== target) written = held.value ? held : undefined;
    held = target;
  });
  document.addEventListener(
    'pointerdown',
    ({ target }) => {
      byKey = false;
      noteLines();
      // Whoever presses beside all controls wants the focus nowhere.
      if (!(target instanceof Node && document.activeElement?.contains(target)) || isLost()) {
        held = undefined;
      }
    },
    true,
  );
  document.addEventListener(
    'keydown',
    ({ key }) => {
      byKey = true;
      if (key === 'Enter' || key === ' ') noteLines();
      if (key === 'Tab' && waiting !== undefined) settle();
    },
    true,
  );
  new MutationObserver((changes) => {
    for (const { target, addedNodes, removedNodes, previousSibling } of changes) {
      for (const node of addedNodes) added.add(node);
      for (const node of removedNodes)
        gaps.set(node, { parent: target, previous: previousSibling });
    }
    if (!held || !isLost()) return;
    const isBack = changes.some(({ type, target }) => type === 'attributes' && target === held);
    if (isBack && !isOff(held)) held.focus({ preventScroll: true });
    else if (!held.isConnected || isOff(held)) waiting ??= setTimeout(settle, MOMENT_MS);
  }).observe(document, { subtree: true, childList: true, attributeFilter: ['disabled'] });
}
