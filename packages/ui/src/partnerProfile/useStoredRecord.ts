import { useEffect, useEffectEvent, useState } from 'react';
import { call } from '../account/accountCalls';
import { messageOf } from '../account/authScreen/messageOf';
import { useLatestRead } from '../states/useLatestRead';

/** Lists have none. */
const versionOf = (stored: object): number =>
  'version' in stored ? Number(stored.version) : Number.NaN;

/** What a partner keeps with the service. It is read when the editor opens, and again at each `read`. */
export function useStoredRecord<Stored extends object>(path: string) {
  const [stored, setStored] = useState<Stored>();
  const [error, setError] = useState<string>();
  const beginRead = useLatestRead();

  /** A read that began before a save may end after it, with the older record. */
  const replace = (next: Stored) =>
    setStored((current) => (current && versionOf(next) < versionOf(current) ? current : next));

  const read = async () => {
    const isLatest = beginRead();
    setError(undefined);
    await call<Stored>(path).then(
      (answer) => isLatest() && replace(answer),
      (failure) => isLatest() && setError(messageOf(failure)),
    );
  };
  const readFirst = useEffectEvent(read);
  useEffect(() => {
    readFirst();
  }, []);

  return { stored, error, read, replace };
}
