const SERVICE_PATHS = ['/auth/', '/operations/', '/health', '/invite-earn/', '/download/'];

/** Whether the service answers at a path. Every other path is the web application's. */
export const isServicePath = (path: string) =>
  SERVICE_PATHS.some((prefix) => path.startsWith(prefix));
