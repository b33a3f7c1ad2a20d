// The settings of a build. The bundler puts each value in place of its whole `process.env.…`
// expression, so they must stand here word for word.

/** The production service's address, without a slash at its end. Empty in a browser build means the page's own origin. */
export const productionAddress: string = process.env.EXPO_PUBLIC_PRODUCTION_ADDRESS ?? '';

/** The service address that this build starts with; empty when the build sets none. */
export const defaultAddress: string = process.env.EXPO_PUBLIC_DEFAULT_ADDRESS ?? '';

/** The public token with which map tiles are requested; without one no map is drawn. */
export const mapToken: string = process.env.EXPO_PUBLIC_MAP_TOKEN ?? '';

const hostPairs: string = process.env.EXPO_PUBLIC_RELEASE_HOSTS ?? '';

/** The release host of each application, written as "application=host,application=host". */
export const releaseHosts: Readonly<Record<string, string>> = Object.fromEntries(
  hostPairs
    .split(',')
    .map((pair) => pair.split('=').map((text) => text.trim()))
    .filter(([application, host]) => application && host),
);
