import {
  type NavigationAction,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import type { Link } from '@vemora/ui';
import type { AppStackParams, RouteName } from './appStackParams';
import { useAddress } from './place/useAddress';

/** Parameters are left out for a screen that needs none. */
type Params<Name extends RouteName> = undefined extends AppStackParams[Name]
  ? [params?: AppStackParams[Name]]
  : [params: AppStackParams[Name]];

export interface AppNavigation {
  /**
   * What leads to a screen is a link: `<Button {...linkTo('OrderDesk', { orderId })}>Open order</Button>`.
   * It goes as `goTo` does, and a browser can also open it in a new tab. Of a table or an answer, `name` and
   * `params` may be given as they are.
   */
  linkTo<Name extends RouteName>(name: Name, ...params: Params<Name>): Link;
  /** The same, but it opens a new screen on top of this one, as `push` does. */
  linkOnTop<Name extends RouteName>(name: Name, ...params: Params<Name>): Link;
  /** Goes to a screen by name, returning to one of that name that is already on the stack. */
  goTo<Name extends RouteName>(name: Name, ...params: Params<Name>): void;
  /** Opens a new screen on top of this one, so that going back leads here. */
  push<Name extends RouteName>(name: Name, ...params: Params<Name>): void;
  /** Puts a screen in place of this one. */
  replace<Name extends RouteName>(name: Name, ...params: Params<Name>): void;
  /** The same ways to a screen that a table or an answer names. */
  goToScreen(name: RouteName, params?: object): void;
  pushScreen(name: RouteName, params?: object): void;
  replaceScreen(name: RouteName, params?: object): void;
  /** Whether there is a screen of that name: the service may know more than this version has. */
  hasScreen(name: unknown): name is RouteName;
  goBack(): void;
}

interface Dispatcher {
  getState(): { routeNames: readonly unknown[] };
  navigate(name: string, params: object | undefined, options: { pop: boolean }): void;
  dispatch(action: (stack: { key: string }) => NavigationAction): void;
  canGoBack(): boolean;
  goBack(): void;
}

/** The ways between screens, for buttons that lead and for what leads on after some work. */
export function useAppNavigation(): AppNavigation {
  const navigator = useNavigation() as unknown as Dispatcher;
  const addressOf = useAddress();
  const goToScreen = (name: RouteName, params?: object) =>
    navigator.navigate(name, params, { pop: true });
  const pushScreen = (name: RouteName, params?: object) =>
    navigator.dispatch(() => StackActions.push(name, params));
  // With its stack as the target this very screen gives way, also when another lies on top of it.
  const replaceScreen = (name: RouteName, params?: object) =>
    navigator.dispatch((stack) => ({ ...StackActions.replace(name, params), target: stack.key }));
  return {
    linkTo: (name, params?: object) => ({
      href: addressOf(name, params),
      onPress: () => goToScreen(name, params),
    }),
    linkOnTop: (name, params?: object) => ({
      href: addressOf(name, params),
      onPress: () => pushScreen(name, params),
    }),
    goTo: goToScreen,
    push: pushScreen,
    goToScreen,
    pushScreen,
    replace: replaceScreen,
    replaceScreen,
    hasScreen: (name): name is RouteName => navigator.getState().routeNames.includes(name),
    goBack: () => {
      if (navigator.canGoBack()) navigator.goBack();
    },
  };
}

/** The parameters that this screen was opened with; `name` is the screen's own route. */
export function useRouteParams<Name extends RouteName>(
  _name: Name,
): Partial<NonNullable<AppStackParams[Name]>> {
  return useRoute().params ?? {};
}
