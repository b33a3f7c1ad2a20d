import type { UseQueryResult } from '@tanstack/react-query';
import type { RerouteStation } from '../../api/logistics/logistics';

/** The collection points that can take a parcel now; none while that can't be told. */
export const pointsNow = ({
  data = [],
  isError,
  isPaused,
}: Pick<UseQueryResult<RerouteStation[]>, 'data' | 'isError' | 'isPaused'>) =>
  (isError || isPaused ? [] : data).map(({ station_id, operator_name, free_slots }) => ({
    value: station_id,
    label: `${operator_name} (${free_slots} free)`,
  }));
