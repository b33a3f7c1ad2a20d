import {
  type ActivationStatus,
  setCityActivation,
  setCountryActivation,
} from '../../../api/geography/geography';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { allCities, countries } from '../../../desk-kit/read/areas';
import { type ActivationChange, activationDone } from './activation';

interface Activated {
  activation_status: ActivationStatus;
  version: number;
}

const asSeen = (row: Activated | undefined) =>
  row && { version: row.version, status: row.activation_status };

const FOLLOWS = {
  of: ({ choice: { id, name } }: { choice: ActivationChange }) => ({ id, name }),
  done: (_: unknown, { choice }: { choice: ActivationChange }) => activationDone(choice),
  failed: 'Could not change the activation status.',
  refresh: ['countries', 'cities', 'geography-overview', 'city-readiness'],
  refreshAlways: true,
} as const;

/** Opens and closes countries and cities, each only as the worker saw it. */
export function useActivation() {
  const country = useDecision({
    ...FOLLOWS,
    read: countries,
    besides: [allCities],
    see: (rows, { id }: ActivationChange) => asSeen(rows.find((row) => row.country_id === id)),
    send: ({ choice: { id, next }, seen }) => setCountryActivation(id, next, seen.version),
  });
  const city = useDecision({
    ...FOLLOWS,
    read: allCities,
    besides: [countries],
    see: (rows, { id }: ActivationChange) => asSeen(rows.find((row) => row.city_id === id)),
    send: ({ choice: { id, next }, seen }) => setCityActivation(id, next, seen.version),
  });
  return { country, city };
}
