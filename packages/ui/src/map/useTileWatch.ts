import { useState } from 'react';
import type { Tile } from './mapTiles';

const RECORD_LIMIT = 64;

/** How the visible tiles are doing, taken together. */
export type TilesState = 'loading' | 'failed' | 'loaded';

interface Records {
  /** Rises with every reload, so that an answer to an earlier request counts for nothing. */
  generation: number;
  loaded: readonly string[];
  failed: readonly string[];
}

const remember = (keys: readonly string[], key: string): string[] => [
  ...keys.filter((known) => known !== key).slice(1 - RECORD_LIMIT),
  key,
];

/** Keeps which tiles have loaded or failed. */
export function useTileWatch(tiles: readonly Tile[], zoom: number) {
  const [records, setRecords] = useState<Records>({ generation: 0, loaded: [], failed: [] });
  const keyOf = ({ column, row }: Tile) => [records.generation, zoom, column, row].join(':');
  const add = (record: 'loaded' | 'failed', key: string) =>
    setRecords((latest) => ({ ...latest, [record]: remember(latest[record], key) }));

  const state = (): TilesState => {
    const keys = tiles.map(keyOf);
    if (keys.length > 0 && keys.every((key) => records.loaded.includes(key))) return 'loaded';
    return keys.some((key) => records.failed.includes(key)) ? 'failed' : 'loading';
  };

  return {
    keyOf,
    state: state(),
    onLoaded: (key: string) => add('loaded', key),
    onFailed: (key: string) => add('failed', key),
    reload: () =>
      setRecords(({ generation }) => ({ generation: generation + 1, loaded: [], failed: [] })),
  };
}
