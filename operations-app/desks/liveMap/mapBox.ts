import { useEffect, useState } from 'react';
import type { MapBounds } from '../../api/liveMap/liveMap';

const WIDEST = 1;
const SETTLES_AFTER_MS = 600;

/** The part of the map to read, or null for all of it, as for one that is too wide to be worth it. */
export const boxToRead = (onlyShown: boolean, shown: MapBounds | undefined): MapBounds | null =>
  onlyShown && shown && shown.north - shown.south <= WIDEST && shown.east - shown.west <= WIDEST
    ? shown
    : null;

/** Reads only what the map shows, where that is wished, once the map has come to rest. */
export function useMapBox() {
  const [onlyShown, setOnlyShown] = useState(false);
  const [shown, setShown] = useState<MapBounds>();
  const [box, setBox] = useState<MapBounds | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setBox(boxToRead(onlyShown, shown)), SETTLES_AFTER_MS);
    return () => clearTimeout(timer);
  }, [onlyShown, shown]);
  return { box, onlyShown, setOnlyShown, setShown };
}
