import type { WardRoute, WardRoutesData } from '../../../api/wardRoutes/wardRoutes';
import { reachOf } from '../shared/routeRules';

/** The wards that a route of a city may still take, as the options of a choice. */
export function wardsToAdd(data: WardRoutesData, cityId: string, taken: readonly string[]) {
  const reach = reachOf(data, cityId);
  return data.wards
    .filter((ward) => reach.has(ward.cityId) && !taken.includes(ward.wardId))
    .map(({ wardId, name }) => ({ value: wardId, label: name }));
}

/**
 * The wards of a change that waits for approval, which has only their names. None at all where one of these is unknown
 * or could be another ward's: nobody should send a ward that they didn't choose.
 */
export function requestedWards(
  data: WardRoutesData,
  { cityId, wards, requestedEdit }: WardRoute,
): string[] {
  const reach = reachOf(data, cityId);
  const known = [...wards, ...data.wards.filter((ward) => reach.has(ward.cityId))];
  const names = requestedEdit?.wards.map((ward) => ward.name) ?? [];
  const ids = names.flatMap((name) => {
    const found = new Set(known.filter((ward) => ward.name === name).map(({ wardId }) => wardId));
    return found.size === 1 ? [...found] : [];
  });
  return new Set(ids).size === names.length ? ids : [];
}

/** @param others Where else a ward may be known. */
export const wardName = (
  { wards }: Pick<WardRoutesData, 'wards'>,
  wardId: string,
  others: readonly { wardId: string; name: string }[] = [],
): string => [...wards, ...others].find((ward) => ward.wardId === wardId)?.name ?? 'Ward';

/** The list with one ward before the one that it followed. */
export const movedUp = (wardIds: readonly string[], place: number): string[] => [
  ...wardIds.slice(0, place - 1),
  ...wardIds.slice(place - 1, place + 1).reverse(),
  ...wardIds.slice(place + 1),
];
