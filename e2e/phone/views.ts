import type { Device } from './device';
import { layOut } from './layout';

type Props = Record<string, unknown>;

/** In points, from the corner of the view around it. */
interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A view that React asked the phone for. */
export interface View {
  tag: number;
  /** The native component, such as "RCTText". */
  kind: string;
  props: Props;
  children: View[];
  /** React's own side of it, to which events go. */
  handle: unknown;
  parent?: View;
  frame: Frame;
}

type Handler = (handle: unknown, event: string, details: object) => void;
type Measured = (x: number, y: number, width: number, height: number, ...page: number[]) => void;

const NOWHERE: Frame = { x: 0, y: 0, width: 0, height: 0 };

/** Another view in the place of one. React tells only the props that have changed, and null for those that are gone. */
function redrawn(view: View, changes: Props, children: View[]): View {
  const props = Object.entries({ ...view.props, ...changes });
  return {
    ...view,
    children,
    props: Object.fromEntries(props.filter(([, value]) => value != null)),
  };
}

/** Stands in for the phone's own views: keeps React's tree, lays it out, and tells React what happens to it. */
export class Views {
  root: View = { tag: 0, kind: 'Window', props: {}, children: [], handle: null, frame: NOWHERE };
  /** Those that are drawn, by their number. */
  private drawn = new Map<number, View>();
  private handler: Handler = () => {};

  constructor(private readonly device: Device) {}

  /** The view as it was last drawn: React goes on naming the one that it knows. */
  private latest = (view: View): View => this.drawn.get(view.tag) ?? view;

  happen(to: View, event: string, details: object = {}): void {
    const view = this.latest(to);
    this.handler(view.handle, event, { target: view.tag, ...details });
  }

  /** Where it stands in the window. */
  private placeOf(given: View): Frame {
    const view = this.latest(given);
    const place = { ...view.frame };
    for (let around = view.parent; around; around = around.parent) {
      place.x += around.frame.x;
      place.y += around.frame.y;
    }
    return place;
  }

  private draw = (tag: number, children: View[]): void => {
    const before = new Map([...this.drawn].map(([key, { frame }]) => [key, frame]));
    this.drawn = new Map();
    const enter = (view: View, parent?: View) => {
      view.parent = parent;
      this.drawn.set(view.tag, view);
      for (const child of view.children) enter(child, view);
    };
    this.root = { ...this.root, tag, children };
    enter(this.root);
    layOut(this.root, this.device.window);
    const all = [...this.drawn.values()];
    const moved = all.filter(
      ({ tag: key, props, frame }) =>
        props.onLayout && JSON.stringify(before.get(key)) !== JSON.stringify(frame),
    );
    const added = all.filter((view) => !before.has(view.tag));
    this.device.clock.start(() => {
      for (const view of moved) this.happen(view, 'topLayout', { layout: this.latest(view).frame });
      for (const view of added) this.appear(view);
    });
  };

  /** What a phone tells of a view once it is there. */
  private appear(view: View): void {
    if (view.kind === 'RNCSafeAreaProvider') {
      const insets = { top: 24, right: 0, bottom: 0, left: 0 };
      this.happen(view, 'topInsetsChange', { insets, frame: view.frame });
    }
  }

  /** What refs ask, such as `measure`: React Native's `NativeDOM.js`. */
  readonly elements = {
    measure: (view: View, tell: Measured): void => {
      const { x, y, width, height } = this.latest(view).frame;
      const page = this.placeOf(view);
      tell(x, y, width, height, page.x, page.y);
    },
    measureInWindow: (view: View, tell: Measured): void => {
      const { x, y, width, height } = this.placeOf(view);
      tell(x, y, width, height);
    },
    getBoundingClientRect: (view: View): number[] => {
      const { x, y, width, height } = this.placeOf(view);
      return [x, y, width, height];
    },
    setNativeProps: () => {},
    linkRootNode: (tag: number, handle: unknown) => ({ tag, handle }),
  };

  /** What React's renderer calls (`FabricUIManager.js`). It never changes a view, but draws another in its place. */
  readonly manager = {
    createNode: (tag: number, kind: string, _root: number, props: Props, handle: unknown): View =>
      redrawn({ tag, kind, props: {}, children: [], handle, frame: NOWHERE }, props, []),
    cloneNodeWithNewChildren: (view: View): View => redrawn(view, {}, []),
    cloneNodeWithNewProps: (view: View, props: Props): View =>
      redrawn(view, props, [...view.children]),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props): View => redrawn(view, props, []),
    appendChild: (view: View, child: View): void => {
      view.children.push(child);
    },
    createChildSet: (): View[] => [],
    appendChildToSet: (all: View[], child: View): void => {
      all.push(child);
    },
    completeRoot: this.draw,
    registerEventHandler: (handler: Handler): void => {
      this.handler = handler;
    },
    dispatchCommand: () => {},
    setIsJSResponder: () => {},
  };
}
