import type { WardRoutesData } from '../../../api/wardRoutes/wardRoutes';
import { reachOf } from '../shared/routeRules';

/** The wards that a route of a city may still take, as the options of a choice. */
export function wardsToAdd(data: WardRoutesData, cityId: string, taken: readonly string[]) {
  const reach = reachOf(data, cityId);
  return data.wards
    .filter((ward) => reach.has(ward.cityId) && !taken.includes(ward.wardId))
    .map(({ wardId, name }) => ({ value: wardId, label: name }));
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
