import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { useAuth } from '../../core/AuthProvider';
import { useInSight } from '../layout/inSight';
import { openRecordOn } from '../place/openRecords';
import { idOf, nameOf, type RecordOf } from '../typing/recordOf';
import {
  RowOfList,
  recordOfRow,
  SAVE_FIRST,
  undoChanges,
  useStillUnsaved,
} from '../typing/unsaved';
import { useToldAround } from './OutcomePlace';
import { givenBack, named, ownLine, type WriteOutcome } from './outcome';

/** An outcome that stood for less may not have been read: it is told on when its line goes. */
const TIME_TO_READ_MS = 3_000;
const NONE: readonly string[] = [];

let turns = 0;

/** Also for lines that tell something else than what a write came to. */
export const nextTurn = (): number => {
  turns += 1;
  return turns;
};

interface Held {
  outcome: WriteOutcome;
  /** Whose press it was: what it came to is nobody else's business. */
  session: unknown;
  record?: RecordOf;
  /** The forms that it waits for. */
  unsaved?: readonly string[];
}

/** One press, as its line tells of it. */
export interface Telling {
  /** Nothing is sent while these forms aren't saved. */
  waitsFor: (forms: readonly string[]) => void;
  /**
   * Says what it came to: here, or where the worker is by now.
   * @param typed What was typed for it in a dialog.
   * @returns Whether the screen is still there, which has its own part to do.
   */
  ended: (outcome: Omit<WriteOutcome, 'turn'>, typed?: string) => boolean;
}

/**
 * The line that tells what the presses of one write came to.
 * @param record What it belongs to now. Once that is another record, the outcome bears the first one's name.
 */
export function useOutcomeLine(record: RecordOf | undefined) {
  const { session } = useAuth();
  const route = useContext(NavigationRouteContext);
  const around = useToldAround();
  const row = useContext(RowOfList);
  const inSight = useInSight();
  const [held, setHeld] = useState<Held>();
  const waits = useStillUnsaved(held?.unsaved ?? NONE);
  const shown = useRef(false);
  /** Tells on what the line here has said for too short a time. */
  const handOver = useRef<() => void>(undefined);
  useEffect(() => {
    if (!inSight) return undefined;
    shown.current = true;
    return () => {
      shown.current = false;
      handOver.current?.();
      handOver.current = undefined;
    };
  }, [inSight]);

  const begin = (about: RecordOf | undefined): Telling => {
    const turn = nextTurn();
    around.begin(turn);
    handOver.current = undefined;
    let toldOn = false;
    const line = ownLine(() => {
      // It says so here again.
      if (toldOn) around.begin(turn + 1);
      toldOn = false;
    });
    const own = { session, record: about };
    const isAbout = idOf(about) ?? recordOfRow(row);
    setHeld({ ...own, outcome: { turn, tone: 'info', about: isAbout, line } });
    const screen = route?.key ?? '';
    const opened = openRecordOn(screen);
    return {
      waitsFor: (forms) =>
        setHeld({
          ...own,
          unsaved: forms,
          outcome: {
            turn,
            tone: 'alert',
            text: SAVE_FIRST,
            action: { label: 'Undo changes', onPress: () => undoChanges(forms) },
          },
        }),
      ended: (said, typed) => {
        const outcome: WriteOutcome = { turn, about: isAbout, ...said };
        const tellOn = () => {
          toldOn = true;
          const name = nameOf(about) ?? (opened !== openRecordOn(screen) ? opened : undefined);
          const left = name ? named(name, outcome) : outcome;
          const told = outcome.error ? { ...givenBack(left, typed), sentFrom: route } : left;
          around.tell(told, name !== undefined);
        };
        setHeld({ ...own, outcome: { ...outcome, record: nameOf(about), line } });
        if (!shown.current || line.hasGone()) {
          tellOn();
        } else {
          const told = Date.now();
          handOver.current = () => {
            if (Date.now() - told < TIME_TO_READ_MS) tellOn();
          };
        }
        return shown.current;
      },
    };
  };

  const isOver = !held || held.session !== session || (held.unsaved && !waits);
  const name = nameOf(held?.record);
  const hasTurned = held && name && idOf(held.record) !== idOf(record) && record !== undefined;
  return {
    begin,
    outcome: isOver ? undefined : hasTurned ? named(name, held.outcome) : held.outcome,
    clear: () => {
      handOver.current = undefined;
      setHeld(undefined);
    },
  };
}
