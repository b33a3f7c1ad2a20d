import type { CityPair, IntercityRoute } from '../../../api/intercity/intercityRoutes';
import type { DesignatedRoute } from '../../../api/partners/partners';

/** What is sent of a route. */
export const pairOf = ({ originCityId, destinationCityId }: CityPair): CityPair => ({
  originCityId,
  destinationCityId,
});

export const pairKey = ({ originCityId, destinationCityId }: CityPair): string =>
  `${originCityId} ${destinationCityId}`;

/** "Kampala to Jinja"; the ids where nobody knows the names. */
export function routeLabel(
  pair: CityPair,
  ...known: readonly (readonly (DesignatedRoute | IntercityRoute)[])[]
): string {
  const found = known.flat().find((one) => pairKey(one) === pairKey(pair));
  const from = found?.originCityName || pair.originCityId;
  return `${from} to ${found?.destinationCityName || pair.destinationCityId}`;
}
