import { queryOptions } from '@tanstack/react-query';
import { getLiveMap, type MapBounds } from '../../../api/liveMap/liveMap';

export const LIVE_MAP_REFRESH_MS = 15_000;

/** @param box The part of the map to read; null for all of it. */
export const liveMap = (box: MapBounds | null) =>
  queryOptions({
    queryKey: ['live-map', box],
    queryFn: () => getLiveMap(box),
    refetchInterval: LIVE_MAP_REFRESH_MS,
  });
