import { useState } from 'react';
import { fitMapView, type MapView, viewRectangle, viewWith } from './mapView';
import type { PlacePoint } from './placePoint';
import { useMapWidth } from './useMapWidth';

const COUNTRY_ZOOM = 7;

export interface MapFocus {
  /** Tells one thing from another, since the same one may move. */
  of: string;
  point: PlacePoint;
}

interface Subjects {
  points: readonly PlacePoint[];
  focus: MapFocus | null;
  /** Where to look while there is nothing to see. */
  start: PlacePoint;
}

/**
 * Where somebody looks who goes about on a map. It begins with everything in sight. After that only they
 * move it, and whatever comes into focus: newer positions of the same things don't.
 */
export function useExploredView({ points, focus, start }: Subjects, height: number) {
  const { width, measured, onLayout } = useMapWidth();
  const [view, setView] = useState<MapView>({ zoom: COUNTRY_ZOOM, center: start });
  const [seen, setSeen] = useState({ measured: false, all: false, focus: '' });

  const fitted = () => fitMapView(points, width, height) ?? view;
  const before = seen.measured === measured ? seen : { all: false, focus: '' };
  const now = { measured, all: before.all || points.length > 0, focus: focus?.of ?? '' };
  if (before !== seen || now.all !== seen.all || now.focus !== seen.focus) {
    const next = before.all ? view : fitted();
    setSeen(now);
    setView(
      focus && before.focus !== now.focus ? viewWith(focus.point, next, width, height) : next,
    );
  }

  return {
    view,
    setView,
    showAll: () => setView(fitted()),
    rectangle: viewRectangle(view, width, height),
    measured,
    onLayout,
  };
}
