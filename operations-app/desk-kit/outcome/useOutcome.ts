import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useId, useRef, useState } from 'react';
import { openRecordOn } from '../place/openRecords';
import { idOf, nameOf, type RecordOf } from '../typing/recordOf';
import { Elsewhere } from './FloatingMessages';
import { useRecordName } from './NamedRecord';
import { nextTurn, type WriteOutcome } from './outcome';
import { type ToldOnce, toldOnce } from './toldOnce';
import type { Said } from './whatIsSaid';

/**
 * Holds what the presses of one write come to, for its `<Outcome>`.
 * @param record What the write is for now, if always the same: what was done to another one isn't said beside it.
 */
export function useOutcome(record: RecordOf | undefined) {
  const id = useId();
  const elsewhere = useContext(Elsewhere);
  const around = useRecordName();
  const screen = useContext(NavigationRouteContext)?.key ?? '';
  const [outcome, setOutcome] = useState<WriteOutcome>();
  const last = useRef<ToldOnce>(undefined);
  const isThere = useRef(false);
  useEffect(() => {
    isThere.current = true;
    return () => {
      isThere.current = false;
      last.current?.elsewhereUnlessShown();
    };
  }, []);
  // Its places have drawn it by now.
  useEffect(() => {
    if (outcome) last.current?.elsewhereUnlessShown();
  }, [outcome]);

  const clear = () => {
    last.current?.givesWay();
    // It keeps its turn, so that an older one in its place doesn't speak again.
    setOutcome((now) => now && { ...now, tone: 'info', text: undefined, error: undefined });
  };
  return {
    outcome: record === undefined || outcome?.about === idOf(record) ? outcome : undefined,
    clear,
    /** @returns Says what it came to, and gives whether the screen is still there, which has its own part to do. */
    begin: (of: RecordOf | undefined, form: string | undefined) => {
      const about = idOf(of);
      const here = [id, about].join();
      // What its form has left behind stands until anything else is done to the record.
      const by = () => (isThere.current ? here : (about ?? here));
      elsewhere.close(here);
      if (about !== undefined) elsewhere.close(about);
      const name = nameOf(of) ?? around ?? openRecordOn(screen);
      // What another row says goes with the next answer, so that nothing moves under the finger.
      if (about === undefined || about === outcome?.about) {
        last.current?.end();
        // It is the latest of those that share its place: an older one doesn't speak again meanwhile.
        setOutcome({ turn: nextTurn(), tone: 'info', about, form, told: toldOnce(() => {}) });
      }
      return (said: Said, settled: Promise<void> | undefined): boolean => {
        const turn = nextTurn();
        const record = name && said.text?.includes(name) ? undefined : name;
        const told = toldOnce((isGone) => {
          if (said.text) elsewhere.tell({ ...said, by: by(), record, isHeard: !isGone });
          // Told there, it isn't told again when a place comes back.
          if (isGone) setOutcome((now) => (now?.turn === turn ? { ...now, text: undefined } : now));
        }, said.tone !== 'info');
        last.current?.givesWay();
        last.current = told;
        setOutcome({ turn, about, form, ...said, told });
        if (isThere.current) (settled ?? Promise.resolve()).then(told.hasSettled);
        else told.elsewhereUnlessShown();
        return isThere.current;
      };
    },
  };
}
