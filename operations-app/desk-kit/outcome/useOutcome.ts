import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useInSight } from '../layout/inSight';
import { openRecordOn } from '../place/openRecords';
import { idOf, nameOf, type RecordOf } from '../typing/recordOf';
import { useRecordName } from './NamedRecord';
import { LineOfOutcomes, useGoesByItself } from './OutcomeLine';
import { outcomePlaces, type WriteOutcome } from './outcome';

/** An outcome that stood for less may not have been read: the line tells it when its place goes. */
const TIME_TO_READ_MS = 3_000;

let turns = 0;

/**
 * Tells what the presses of one write come to: at its `<Outcome>`, or in the line over the lower edge.
 * @param record What the write is for now, if always the same: what was done to another one isn't said beside it.
 */
export function useOutcome(record: RecordOf | undefined) {
  const line = useContext(LineOfOutcomes);
  const around = useRecordName();
  const screen = useContext(NavigationRouteContext)?.key ?? '';
  const inSight = useInSight();
  const [outcome, setOutcome] = useState<WriteOutcome>();
  const hasTurned = record !== undefined && outcome?.about !== idOf(record);
  const isThere = useRef(false);
  /** What nobody may have read yet. */
  const last = useRef<{ told: WriteOutcome; at: number }>(undefined);

  const tellInLine = () => {
    if (last.current) line.tell(last.current.told);
    last.current = undefined;
  };
  const goOnInLine = useEffectEvent(() => {
    if (last.current && Date.now() - last.current.at < TIME_TO_READ_MS) tellInLine();
    last.current = undefined;
  });
  const [places] = useState(() => outcomePlaces(() => goOnInLine()));
  useEffect(() => {
    if (!inSight) return undefined;
    isThere.current = true;
    return () => {
      isThere.current = false;
      goOnInLine();
    };
  }, [inSight]);

  // Once it is drawn: the dialog may have closed with the answer, and another place be in sight.
  useEffect(() => {
    if (!outcome?.text || outcome.isHere !== undefined) return undefined;
    let waiting = places.looks.size;
    const tellAt = (isHere: boolean) => {
      waiting = Number.NaN;
      if (!isHere) tellInLine();
      else
        line.isToldThere(() =>
          setOutcome((now) => (now?.turn === outcome.turn ? { ...now, text: undefined } : now)),
        );
      setOutcome((now) => (now === outcome ? { ...now, isHere } : now));
    };
    if (!waiting || hasTurned) tellAt(false);
    else
      for (const look of places.looks) {
        look(outcome.text, (isInSight) => {
          waiting -= 1;
          if (isInSight || waiting === 0) tellAt(isInSight);
        });
      }
    return () => {
      waiting = Number.NaN;
    };
  });
  const clear = () => {
    last.current = undefined;
    if (outcome) line.clear(outcome.turn);
    setOutcome(undefined);
  };
  useGoesByItself(outcome, clear);

  return {
    outcome: hasTurned ? undefined : outcome,
    places,
    clear,
    /** @returns Says what it came to, and gives whether the screen is still there, which has its own part to do. */
    begin: (about: RecordOf | undefined) => {
      turns += 1;
      const turn = turns;
      const name = nameOf(about) ?? around ?? openRecordOn(screen);
      line.clear();
      last.current = undefined;
      setOutcome({ turn, tone: 'info', about: idOf(about) });
      return (said: Omit<WriteOutcome, 'turn'>): boolean => {
        const called = name && said.text?.includes(name) ? undefined : name;
        if (said.text) last.current = { told: { turn, ...said, record: called }, at: Date.now() };
        if (!isThere.current) tellInLine();
        setOutcome({
          turn,
          about: idOf(about),
          ...said,
          isHere: isThere.current ? undefined : false,
        });
        return isThere.current;
      };
    },
  };
}
