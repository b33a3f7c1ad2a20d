import { useState } from 'react';
import type { MapMarker } from './mapMarker';
import { fitMapView, type MapView, PLACE_ZOOM, placeView, viewRectangle } from './mapView';
import type { PlacePoint } from './placePoint';
import { useMapWidth } from './useMapWidth';

const DEFAULT_CENTER: PlacePoint = { latitude: 2.2499, longitude: 32.8998 };
const COUNTRY_ZOOM = 7;

/** What a map was given to show. */
interface Subjects {
  value: PlacePoint | null;
  focus: PlacePoint | null;
  markers: readonly MapMarker[];
  path: readonly PlacePoint[];
}

interface Followed {
  value: string;
  fit: string;
  focus: string;
  measured: boolean;
}

const keyOf = (point: PlacePoint | null) => (point ? `${point.latitude},${point.longitude}` : '');

/** The view after its subjects changed. Each step goes on from the one before, so a focus wins. */
function follow(
  view: MapView,
  { value, focus, markers, path }: Subjects,
  changed: (part: 'value' | 'fit' | 'focus') => boolean,
  width: number,
  height: number,
): MapView {
  let next = view;
  if (value && changed('value')) next = { ...next, center: value };
  if (!value && changed('fit')) {
    next = fitMapView([...markers.map(({ point }) => point), ...path], width, height) ?? next;
  }
  if (focus && changed('focus')) next = placeView(next.zoom, focus);
  return next;
}

/** Where a map looks: at what it was given, until the person moves on or other things are given. */
export function useMapView(subjects: Subjects, height: number, selectionMode: boolean) {
  const { value, focus, markers, path } = subjects;
  const { width, measured, onLayout } = useMapWidth();
  const [view, setView] = useState<MapView>({
    zoom: selectionMode && !value ? COUNTRY_ZOOM : PLACE_ZOOM,
    center: value ?? DEFAULT_CENTER,
  });

  const now: Followed = {
    value: keyOf(value),
    fit: [...markers.map(({ point }) => keyOf(point)), path.length, width].join(),
    focus: keyOf(focus),
    measured,
  };
  const [followed, setFollowed] = useState<Followed>();
  // The first measured width begins afresh, or fitting to it would take the focus away again.
  const before = followed?.measured === now.measured ? followed : undefined;
  const changed = (part: 'value' | 'fit' | 'focus') => before?.[part] !== now[part];
  if (!before || changed('value') || changed('fit') || changed('focus')) {
    setFollowed(now);
    setView(follow(view, subjects, changed, width, height));
  }

  return {
    view,
    setView,
    rectangle: viewRectangle(view, width, height),
    onLayout,
  };
}
