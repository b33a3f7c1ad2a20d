import { useQuery } from '@tanstack/react-query';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { currentAnswer } from '../../desk-kit/read/currentAnswer';
import { isSettled } from '../../desk-kit/read/isSettled';
import { placementGeography } from './queries';

/** Where the signed-in worker may place others, as choices; none while that can't be told. */
export function usePlaces({ operatorId }: WorkforceProfile) {
  const read = useQuery(placementGeography(operatorId));
  const { countries = [], cities = [], wards = [] } = currentAnswer(read) ?? {};
  return {
    read,
    /** Only then may somebody be placed. */
    settled: isSettled(read),
    countries: countries.map(({ country_id, name }) => ({ value: country_id, label: name })),
    cities: cities.map(({ city_id, name }) => ({ value: city_id, label: name })),
    wardsOf: (cityId: string) =>
      wards
        .filter(({ city_id }) => city_id === cityId)
        .map(({ ward_id, name }) => ({ value: ward_id, label: name })),
  };
}
