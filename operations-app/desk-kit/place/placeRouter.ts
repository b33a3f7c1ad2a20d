import type { NavigationState, ParamListBase, StackRouter } from '@react-navigation/native';
import type { RouteName } from '../appStackParams';
import { linkInto } from './linkInto';

type Params = Readonly<Record<string, unknown>>;
type StackState = ReturnType<ReturnType<typeof StackRouter>['getInitialState']>;
type Options = Parameters<ReturnType<typeof StackRouter>['getStateForAction']>[2];
type Action = { type: string; payload?: object; source?: string };

/** A screen of the stack, with what was opened inside it. */
type PlacedRoute = StackState['routes'][number] & {
  /** The parameters that going back takes away before it leaves the screen: the last step first. */
  closes?: readonly (readonly string[])[];
};

/** Changes what a screen's address names; going back first undoes what `closes` lists. */
export const showPlace = (params: Params, closes?: readonly string[]) => ({
  type: 'SHOW_PLACE',
  payload: { params, closes },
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

/** What isn't open any more can't be closed by going back. */
function settled(route: PlacedRoute): PlacedRoute {
  const { closes, ...screen } = route;
  if (!closes) return route;
  const params = given(route.params);
  const left = closes.filter((step) => step.some((name) => name in params));
  return (left.length ? { ...route, closes: left } : screen) as PlacedRoute;
}

/** What is opened in place of another of its kind takes the other's step. */
const stepsWith = (steps: PlacedRoute['closes'] = [], next: readonly string[]) => [
  ...steps.filter((step) => !step.some((name) => next.includes(name))),
  next,
];

/** The browser's history follows this list: a step for each screen, and for all that is open in it. */
function withHistory<State>(state: State): State {
  const { routes, stale } = state as Partial<NavigationState<ParamListBase>>;
  // A state that came from an address is completed later.
  if (!routes || stale !== false) return state;
  const screens = routes.map(settled);
  const history = screens.flatMap(({ key, closes = [] }) => [
    key,
    ...closes.map((step) => `${key} ${step}`),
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
      const { params, closes } = action.payload as ReturnType<typeof showPlace>['payload'];
      return changeRoute(state, action.source, (route) => ({
        ...route,
        params: given({ ...route.params, ...params }),
        closes: closes ? stepsWith(route.closes, closes) : route.closes,
      }));
    }
    const open: PlacedRoute | undefined = state.routes[state.index];
    const last = open?.closes?.at(-1);
    if (action.type === 'GO_BACK' && open && last) {
      const closed = Object.fromEntries(last.map((name) => [name, undefined]));
      return changeRoute(state, open.key, (route) => ({
        ...route,
        params: given({ ...route.params, ...closed }),
      }));
    }
    if (action.type === 'NAVIGATE') {
      const { name, params } = action.payload as { name: RouteName; params?: Params };
      const below = state.routes.findLast((route) => route.name === name);
      const next = below && {
        ...action.payload,
        params: linkInto(name, below.params as Params, params),
      };
      return stack.getStateForAction(state, next ? { ...action, payload: next } : action, options);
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
