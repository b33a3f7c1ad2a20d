import { getStateFromPath, type LinkingOptions } from '@react-navigation/native';
import { ROUTE_NAMES } from './routeNames';
import { ROUTES } from './routes';

const dropped = () => undefined;

const screens = Object.fromEntries(
  ROUTE_NAMES.flatMap((name) => {
    const { path, alias, notFromAddress = [] } = ROUTES[name];
    if (path === undefined) return [];
    const parse = Object.fromEntries(notFromAddress.map((parameter) => [parameter, dropped]));
    return [[name, { path, alias, parse }]];
  }),
);

const config = { initialRouteName: 'Home', screens: { Login: 'login', ...screens } };

/** A screen without a path stands in the address bar by its name, and is read back by it. */
const named = {
  initialRouteName: 'Home',
  screens: Object.fromEntries(
    ROUTE_NAMES.filter((name) => ROUTES[name].path === undefined).map((name) => [name, name]),
  ),
};

/** The address of every screen, signed in or not. */
export const linking = {
  prefixes: [],
  // What no screen answers to leads home.
  getStateFromPath: (address: string) =>
    [config, named].map((screens) => getStateFromPath(address, screens as never)).find(Boolean) ??
    getStateFromPath('/', config as never),
  config,
} as unknown as LinkingOptions<ReactNavigation.RootParamList>;
