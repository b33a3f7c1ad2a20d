import assert from 'node:assert/strict';
import { createSandbox, type Sandbox } from '../../sandbox/src/sandbox';
import { Device, type Disk, type Platform } from './device';
import { textOf } from './layout';
import { startApplication } from './startApplication';
import type { View } from './views';

/** How long a finger stays where it touches. */
const TAP_MS = 60;
/** What is narrower is easily missed. */
const FINGER_WIDTH = 44;

/** A view with all that it shows: of several screens only the uppermost. */
function shownIn(view: View): View[] {
  // iOS keeps a closed window in the tree, unseen.
  if (view.props.display === 'none' || view.props.visible === false) return [];
  const children = view.kind === 'RNSScreenStack' ? view.children.slice(-1) : view.children;
  return [view, ...children.flatMap(shownIn)];
}

const isButton = ({ props }: View) => /^(button|link)$/.test(String(props.accessibilityRole));

const isField = ({ kind }: View) => /TextInput/.test(kind);

const isFurtherTab = ({ props }: View) =>
  props.accessibilityRole === 'tab' && !Object(props.accessibilityState).selected;

const nameOf = (view: View): string =>
  String(
    view.props.accessibilityLabel ??
      (view.kind === 'RCTText' || view.props.accessible ? textOf(view) : ''),
  );

/** A phone with the application open, and what a person does with it. Every step ends when all has come to rest. */
export async function openPhone(
  platform: Platform,
  { sandbox = createSandbox(), disk }: { sandbox?: Sandbox; disk?: Disk } = {},
) {
  const device = new Device(platform, (request) => sandbox.app.fetch(request), disk);
  const { clock } = device;
  const { views, guarded, tell } = startApplication(device);
  await clock.pass();

  /** An open window lies over everything else. */
  function inSight(): View[] {
    const all = shownIn(views.root);
    const window = all.findLast(({ kind }) => kind === 'RCTModalHostView');
    return window ? shownIn(window) : all;
  }

  const texts = () =>
    inSight()
      .filter(({ kind }) => kind === 'RCTText')
      .map(textOf);

  function find(name: string, fits = (_view: View) => true): View {
    const view = inSight().find((one) => nameOf(one) === name && fits(one));
    const here = [...texts(), ...device.faults].join(' | ');
    assert.ok(view, `Nothing is called "${name}" here: ${here}`);
    return view;
  }

  async function happen(view: View, event: string, details: object, length?: number) {
    guarded(() => views.happen(view, event, details));
    await clock.pass(length);
  }

  async function press(name: string): Promise<void> {
    const view = find(name);
    const touch = () => {
      const finger = { identifier: 0, target: view.tag, timestamp: clock.now };
      return { ...finger, changedTouches: [finger], touches: [] };
    };
    await happen(view, 'topTouchStart', touch(), TAP_MS);
    await happen(view, 'topTouchEnd', touch());
  }

  async function tellAndWait(event: string, details: unknown) {
    tell(event, details);
    await clock.pass();
  }

  return {
    device,
    sandbox,
    texts,
    press,
    /** Fails where no text or control in sight is called so, and says what there is. */
    see: (name: string) => void find(name),
    /** What the buttons and links in sight are called. */
    buttons: () => inSight().filter(isButton).map(nameOf),
    /** The other views of the desk that is open, by their tabs above it. */
    views() {
      const tabs = inSight().find((view) => nameOf(view).endsWith(' views'));
      return tabs ? shownIn(tabs).filter(isFurtherTab).map(nameOf) : [];
    },
    /** What phones squeeze, though it has room in a browser. */
    narrow: () =>
      inSight()
        .filter((view) => isButton(view) || isField(view))
        .filter(({ frame }) => !(frame.width >= FINGER_WIDTH))
        .map(nameOf),
    write: (field: string, text: string) =>
      happen(find(field, isField), 'topChange', { text, eventCount: 1 }),
    /** By the back button, or where there is none, by drawing the uppermost screen away. */
    async back() {
      if (platform === 'android') return tellAndWait('hardwareBackPress', null);
      const top = inSight().findLast(({ kind }) => kind === 'RNSScreen');
      // Under the lowest screen there is nothing.
      if (!top?.parent?.children[1]) return;
      const event = top.props.preventNativeDismiss ? 'topNativeDismissCancelled' : 'topDismissed';
      await happen(top, event, { dismissCount: 1 });
    },
    /** Through Google's page in the system's browser, and back by the application's own link. */
    async signInAs(person: string) {
      await press('Continue with Google');
      const page = device.opened.at(-1) ?? '';
      const chosen = { method: 'POST', body: new URLSearchParams({ person }) };
      const answer = await sandbox.app.fetch(new Request(page, chosen));
      await tellAndWait('url', { url: answer.headers.get('location') });
    },
  };
}

export type Phone = Awaited<ReturnType<typeof openPhone>>;
