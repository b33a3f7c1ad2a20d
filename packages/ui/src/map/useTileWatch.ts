import { useState } from 'react';
import type { Tile } from './mapTiles';

const RECORD_LIMIT = 64;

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

  return {
    keyOf,
    allLoaded: tiles.length > 0 && tiles.every((tile) => records.loaded.includes(keyOf(tile))),
    anyFailed: tiles.some((tile) => records.failed.includes(keyOf(tile))),
    onLoaded: (key: string) => add('loaded', key),
    onFailed: (key: string) => add('failed', key),
    reload: () =>
      setRecords(({ generation }) => ({ generation: generation + 1, loaded: [], failed: [] })),
  };
}
