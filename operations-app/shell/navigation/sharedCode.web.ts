/**
 * What several desks share comes after the first page's own script. The page's scripts have all run once
 * its content counts as loaded.
 */
const arrived = new Promise<void>((resolve) => {
  if (document.readyState === 'complete') resolve();
  else document.addEventListener('DOMContentLoaded', () => resolve(), { once: true });
});

export const sharedCode = (): Promise<void> => arrived;
