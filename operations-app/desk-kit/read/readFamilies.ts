import type { KitReadFamily } from '@vemora/ui';

/**
 * The family of a cached read: the first element of its key, by which writes refresh it. Each file with
 * reads adds its own families to the global `ReadFamilies`; any other name doesn't compile.
 */
export type ReadFamily = keyof ReadFamilies | KitReadFamily;

declare module '@tanstack/react-query' {
  interface Register {
    queryKey: readonly [ReadFamily, ...unknown[]];
  }
}
