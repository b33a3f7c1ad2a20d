import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { NothingSent } from '../../core/NothingSent';
import { useToldAround } from '../outcome/OutcomePlace';
import { givenBack, type WriteOutcome } from '../outcome/outcome';
import { nextTurn } from '../outcome/useOutcomeLine';

interface Open {
  /** What is typed in the dialog. */
  typed?: string;
  /** What it was told of an attempt, and stayed open for. */
  outcome?: WriteOutcome;
}

const NOTHING_SENT = 'Somebody else was faster: this has changed, and nothing was sent.';

/**
 * Says so when an open dialog goes although nobody closed it: a colleague was faster, and its record left the
 * screen. What was typed in it is given back.
 * @param open Nothing while it is closed, or sends: then the write tells what it came to.
 * @returns To be called when it sends: its record may be gone before that is drawn.
 */
export function useVanishingDialog(open: Open | false | undefined): () => void {
  const around = useToldAround();
  const screen = useContext(NavigationRouteContext)?.key;
  const navigation = useContext(NavigationContext);
  const last = useRef({ open, around, isLeft: (): boolean => false });
  useEffect(() => {
    const isLeft = () =>
      navigation !== undefined && !navigation.getState().routes.some(({ key }) => key === screen);
    last.current = { open, around, isLeft };
  });
  useEffect(
    () => () => {
      const { open: closed, around: places, isLeft } = last.current;
      // Who leaves the screen has closed it themselves.
      if (!closed || isLeft()) return;
      const { outcome, typed } = closed;
      // After an attempt the change may be the worker's own, its answer lost.
      const wasSent = outcome?.error && !(outcome.error instanceof NothingSent);
      const told = wasSent
        ? { ...outcome, line: undefined }
        : { turn: nextTurn(), tone: 'warning' as const, text: NOTHING_SENT };
      places.tell(givenBack(told, typed));
    },
    [],
  );
  return () => {
    last.current.open = undefined;
  };
}
