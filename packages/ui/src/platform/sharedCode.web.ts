// The bundler's own: loads a script once, again only after a failure; and runs a module once.
declare const __loadBundleAsync: (address: string) => Promise<void>;
declare const __r: (module: number) => unknown;

/** Written into the page by the build; a development server has no such script. */
const address = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;

/** Long enough for the first page to have asked for its data. */
const AFTER_START = 1500;

/** What several parts of the application share, and its first page does without. */
export const sharedCode = async (): Promise<void> => {
  if (address) await __loadBundleAsync(address);
};

/** Module by module, so that nobody who goes on meanwhile waits for it. */
function runAhead(modules: number[]): void {
  window.requestIdleCallback?.((idle) => {
    do {
      const next = modules.shift();
      if (next === undefined) return;
      try {
        __r(next);
      } catch {
        // Whoever opens a part that needs it hears of it.
      }
    } while (idle.timeRemaining() > 0);
    runAhead(modules);
  });
}

const loadAhead = () =>
  sharedCode().then(
    () => runAhead((globalThis as { __sharedModules?: number[] }).__sharedModules ?? []),
    () => {
      // Whoever opens a part that needs it tries again, and hears of it.
    },
  );

if (window.location.pathname === '/') {
  // The first page stands idle by then, and the first desk opens nearly as fast as later ones.
  window.addEventListener('load', () => setTimeout(loadAhead, AFTER_START));
} else {
  loadAhead();
}
