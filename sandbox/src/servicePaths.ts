export const SERVICE_PATHS = [
  '/auth/',
  '/operations/',
  '/wholesale/',
  '/health',
  '/invite-earn/',
  '/download/',
  '/catalogue/tree',
  '/category-pictures/',
  '/files/',
];

/** Whether the service answers at a path. Every other path is the web application's. */
export const isServicePath = (path: string) =>
  SERVICE_PATHS.some((prefix) => path.startsWith(prefix));
