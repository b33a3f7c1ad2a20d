import {
  createContext,
  type ReactNode,
  useContext,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { useInSight } from '../layout/inSight';
import { RowOfList, recordOfRow } from '../typing/unsaved';
import { Outcome, type OutcomeProps } from './Outcome';
import { latest, named, type WriteOutcome } from './outcome';
import { seemingName } from './seemingName';

/** A line that tells what writes below it came to, once their own lines have gone. */
interface Place {
  isThere: () => boolean;
  tell: (outcome: WriteOutcome) => void;
  /** A write begins: what was told of earlier ones is over. */
  begin: (turn: number) => void;
}

interface Around {
  place: Place;
  /** What is around the place itself. */
  around?: Surroundings;
}

interface Surroundings {
  nearest?: Around;
  /** The records between a write and the nearest place, the innermost last. */
  records: readonly string[];
  /** The row of a list, by what seems to be its name; where nobody names it otherwise. */
  row?: string;
}

const Surrounding = createContext<Surroundings>({ records: [] });

/**
 * Names the record that everything inside is about. What becomes of a write is told with it wherever the
 * record itself doesn't show any more.
 */
export function NamedRecord({ name, children }: { name: string; children: ReactNode }) {
  const { nearest, records } = useContext(Surrounding);
  return <Surrounding value={{ nearest, records: [...records, name] }}>{children}</Surrounding>;
}

/** The same for the row of a list, which goes by its own name or title where nothing in it is named. */
export function NamedRow({ of: row, children }: { of: unknown; children: ReactNode }) {
  const around = useContext(Surrounding);
  return <Surrounding value={{ ...around, row: seemingName(row) }}>{children}</Surrounding>;
}

/** The line itself, and the surroundings for what stands below it. */
export function usePlaceOfOutcomes() {
  const around = useContext(Surrounding);
  const inSight = useInSight();
  const there = useRef(false);
  const [told, setTold] = useState<WriteOutcome>();
  // In time for the writes below, which tell their outcomes when they leave together with this line.
  useLayoutEffect(() => {
    there.current = inSight;
    return () => {
      there.current = false;
    };
  }, [inSight]);
  const [place] = useState<Place>(() => ({
    isThere: () => there.current,
    tell: (outcome) => setTold((now) => latest(now, outcome)),
    begin: (turn) => setTold((now) => (now && now.turn < turn ? undefined : now)),
  }));
  const surroundings: Surroundings = { nearest: { place, around }, records: [] };
  return { told, clear: () => setTold(undefined), surroundings };
}

export const WithinPlace = Surrounding.Provider;

/**
 * Tells what the writes inside came to when their own lines are gone, such as with a row that left its list
 * or a tab that was closed. Without one it is told above the screen.
 */
export function OutcomePlace({
  children,
  ...line
}: Omit<OutcomeProps, 'of'> & { children: ReactNode }) {
  const { told, surroundings } = usePlaceOfOutcomes();
  return (
    <>
      <Outcome of={{ outcome: told }} {...line} />
      <WithinPlace value={surroundings}>{children}</WithinPlace>
    </>
  );
}

/** For a write: how to tell what it came to elsewhere than at its own line. */
export function useToldAround() {
  const around = useContext(Surrounding);
  const inRow = recordOfRow(useContext(RowOfList));
  const current = useRef(around);
  useLayoutEffect(() => {
    current.current = around;
  });
  return {
    begin: (turn: number) => {
      for (let at = current.current.nearest; at; at = at.around?.nearest) at.place.begin(turn);
    },
    /** @param isNamed It bears its record's name already. */
    tell: (outcome: WriteOutcome, isNamed = false) => {
      let { nearest, records } = current.current;
      const { row } = current.current;
      if (row && !isNamed && !records.length) records = [row];
      while (nearest && !nearest.place.isThere()) {
        records = [...(nearest.around?.records ?? []), ...records];
        nearest = nearest.around?.nearest;
      }
      // Whatever it is about within its row, a list around that knows only the row.
      const told: WriteOutcome = { ...outcome, about: inRow ?? outcome.about };
      nearest?.place.tell(records.reduceRight((said, record) => named(record, said), told));
    },
  };
}
