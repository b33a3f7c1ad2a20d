import { useEffect, useState } from 'react';
import { type AdministrativeUnits, accountApi } from '../accountApi';
import { messageOf } from '../authScreen/messageOf';

const DEADLINE_MS = 25_000;

interface Outcome {
  locations?: AdministrativeUnits;
  error?: string;
}

const NOT_LOADED: Outcome = {
  error: 'Could not load locations. Check your internet connection and try again.',
};

async function readLocations(strict: boolean): Promise<Outcome> {
  try {
    const answer = await accountApi.administrativeUnits();
    const locations = { regions: answer.regions ?? [], units: answer.units ?? [] };
    const complete = locations.regions.length > 0 && locations.units.length > 0;
    return strict && !complete ? NOT_LOADED : { locations };
  } catch (failure) {
    return strict ? NOT_LOADED : { error: messageOf(failure) };
  }
}

/**
 * The regions and districts to choose from.
 *
 * @param strict whether an incomplete answer counts as a failure, and one that takes too long as well
 */
export function useLocations(strict: boolean): Outcome & { reload: () => void } {
  const [attempt, setAttempt] = useState(1);
  const [latest, setLatest] = useState<Outcome & { attempt: number }>();

  useEffect(() => {
    let awaited = true;
    const settle = (outcome: Outcome) => {
      if (awaited) setLatest({ ...outcome, attempt });
      abandon();
    };
    const deadline = strict ? setTimeout(settle, DEADLINE_MS, NOT_LOADED) : undefined;
    const abandon = () => {
      awaited = false;
      clearTimeout(deadline);
    };
    readLocations(strict).then(settle);
    return abandon;
  }, [attempt, strict]);

  const { locations, error } = latest?.attempt === attempt ? latest : {};
  return { locations, error, reload: () => setAttempt(attempt + 1) };
}
