import type { LinkingOptions } from '@react-navigation/native';
import { ROUTE_NAMES, ROUTES } from './routes';

const dropped = () => undefined;

const screens = Object.fromEntries(
  ROUTE_NAMES.flatMap((name) => {
    const { path, alias, notFromAddress = [] } = ROUTES[name];
    if (path === undefined) return [];
    const parse = Object.fromEntries(notFromAddress.map((parameter) => [parameter, dropped]));
    return [[name, { path, alias, parse }]];
  }),
);

/** The address of every screen, signed in or not. */
export const linking = {
  prefixes: [],
  config: { initialRouteName: 'Home', screens: { Login: 'login', ...screens } },
} as unknown as LinkingOptions<ReactNavigation.RootParamList>;
