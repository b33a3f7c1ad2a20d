import type { NavigationState, ParamListBase, StackRouter } from '@react-navigation/native';
import type { RouteName } from '../appStackParams';
import { hidesDesk, linkInto } from './linkInto';

type Params = Readonly<Record<string, unknown>>;
type StackState = ReturnType<ReturnType<typeof StackRouter>['getInitialState']>;
type Options = Parameters<ReturnType<typeof StackRouter>['getStateForAction']>[2];
type Action = { type: string; payload?: object; source?: string };

/** A screen of the stack, with what was opened inside it. */
type PlacedRoute = StackState['routes'][number] & {
  /** The parameters that going back sets before it leaves the screen: the last step first. */
  steps?: readonly Params[];
};

/** Whether going back first closes something inside the screen. */
export const hasSteps = ({ steps }: PlacedRoute) => steps !== undefined;

/** Changes what a screen's address names. What `isStep` says was opened is undone by going back. */
export const showPlace = (params: Params, isStep = false) => ({
  type: 'SHOW_PLACE',
  payload: { params, isStep },
});

/** The parts of a router that make or change a state. */
interface Router {
  getInitialState(options: never): StackState;
  getRehydratedState(state: never, options: never): StackState;
  getStateForRouteNamesChange(state: never, options: never): StackState;
  getStateForRouteFocus(state: never, key: string): StackState;
  getStateForAction(state: StackState, action: Action, options: Options): unknown;
}

const given = (params: object = {}): Params =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined));

/** A step that would change nothing any more is none: what it opened was closed by hand. */
function settled(route: PlacedRoute): PlacedRoute {
  const { steps, ...screen } = route;
  if (!steps) return route;
  const params = given(route.params);
  const left = steps.filter((step) =>
    Object.keys(step).some((name) => params[name] !== step[name]),
  );
  return (left.length ? { ...route, steps: left } : screen) as PlacedRoute;
}

const namesOf = (params: Params) => String(Object.keys(params));

/**
 * The steps once more was opened. From another tab one returns to where one was, and what was closed with it opens
 * again; a record that is opened in place of another of its kind takes the other's step.
 */
function stepsWith({ steps = [], params }: PlacedRoute, opened: Params): readonly Params[] {
  const before = given(params);
  const isOtherTab = opened.tab && opened.tab !== before.tab;
  const step = Object.fromEntries(
    Object.entries(opened).map(([name, value]) => [
      name,
      isOtherTab || value === undefined || value === before[name] ? before[name] : undefined,
    ]),
  );
  if (isOtherTab) return [...steps, step];
  const taken = steps.find((other) => namesOf(other) === namesOf(opened));
  return [...steps.filter((other) => other !== taken), taken ?? step];
}

/** The browser's history follows this list: a step for each screen, and for all that is open in it. */
function withHistory<State>(state: State): State {
  // There is none where no way leads back. One that came from an address is completed later.
  const { routes, stale } = (state ?? {}) as Partial<NavigationState<ParamListBase>>;
  if (!routes || stale !== false) return state;
  const screens = routes.map(settled);
  const history = screens.flatMap(({ key, steps = [] }) => [
    key,
    ...steps.map((step) => `${key} ${namesOf(step)}`),
  ]);
  return { ...state, routes: screens, history };
}

const changeRoute = (
  state: StackState,
  key: string | undefined,
  change: (route: PlacedRoute) => PlacedRoute,
): StackState => ({
  ...state,
  routes: state.routes.map((route, index) =>
    (key ? route.key === key : index === state.index) ? change(route) : route,
  ),
});

/**
 * What a desk has open stands in its screen's parameters, and so in the address: a reload or a copied
 * link leads there too. This lets the stack close an open record first when somebody goes back, and lets
 * a link into an open desk change only what it speaks of.
 */
export function placeRouter<Original>(original: Original): Partial<Original> {
  const stack = original as unknown as Router;

  const getStateForAction = (state: StackState, action: Action, options: Options) => {
    if (action.type === 'SHOW_PLACE') {
      const { params, isStep } = action.payload as ReturnType<typeof showPlace>['payload'];
      return changeRoute(state, action.source, (route) => ({
        ...route,
        params: given({ ...route.params, ...params }),
        steps: isStep ? stepsWith(route, params) : route.steps,
      }));
    }
    const open: PlacedRoute | undefined = state.routes[state.index];
    const last = open?.steps?.at(-1);
    // POP is a swipe on iOS.
    if ((action.type === 'GO_BACK' || action.type === 'POP') && open && last) {
      return changeRoute(state, open.key, (route) => ({
        ...route,
        params: given({ ...route.params, ...last }),
      }));
    }
    if (action.type === 'NAVIGATE') {
      const { name, params } = action.payload as { name: RouteName; params?: Params };
      // The menu names a whole desk, which opens on top of a record that stands alone in its place.
      const at = state.routes.findLastIndex(
        (route) => route.name === name && (params || !hidesDesk(name, route.params as Params)),
      );
      if (at < 0) return stack.getStateForAction(state, { ...action, type: 'PUSH' }, options);
      const back = { ...state, index: at, routes: state.routes.slice(0, at + 1) };
      const shown = linkInto(name, state.routes[at]?.params as Params, params);
      const next = { ...action, payload: { ...action.payload, params: shown } };
      return stack.getStateForAction(back, next, options);
    }
    return stack.getStateForAction(state, action, options);
  };

  const overrides: Router = {
    getInitialState: (...given) => withHistory(stack.getInitialState(...given)),
    getRehydratedState: (...given) => withHistory(stack.getRehydratedState(...given)),
    getStateForRouteNamesChange: (...given) =>
      withHistory(stack.getStateForRouteNamesChange(...given)),
    getStateForRouteFocus: (...given) => withHistory(stack.getStateForRouteFocus(...given)),
    getStateForAction: (...given) => withHistory(getStateForAction(...given)),
  };
  return overrides as unknown as Partial<Original>;
}
