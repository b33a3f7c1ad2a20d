import { useEffect, useEffectEvent, useState } from 'react';
import { messageOf } from '../../account/authScreen/messageOf';

interface Outcome<Options> {
  options?: Options;
  error?: string;
}

/**
 * Loads a form's choice lists when the form opens, and again at each `retry`. Only the latest load counts.
 *
 * @param load may be another function at each drawing; that alone starts no load
 */
export function useFormOptions<Options>(load: () => Promise<Options>) {
  const [attempt, setAttempt] = useState(1);
  const [latest, setLatest] = useState<Outcome<Options> & { attempt: number }>();
  const loadNow = useEffectEvent(async () => load());

  useEffect(() => {
    let awaited = true;
    const settle = (outcome: Outcome<Options>) => {
      if (awaited) setLatest({ ...outcome, attempt });
    };
    loadNow().then(
      (options) => settle({ options }),
      (failure) => settle({ error: messageOf(failure) }),
    );
    return () => {
      awaited = false;
    };
  }, [attempt]);

  const { options, error } = latest?.attempt === attempt ? latest : {};
  return { options, error, retry: () => setAttempt((current) => current + 1) };
}
