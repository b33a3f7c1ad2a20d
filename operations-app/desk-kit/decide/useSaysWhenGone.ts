import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { NothingSent } from '../../core/NothingSent';
import { LineOfOutcomes } from '../outcome/OutcomeLine';
import type { WriteOutcome } from '../outcome/outcome';

const FASTER: WriteOutcome = {
  turn: 0,
  tone: 'warning',
  text: 'Somebody else was faster: this has changed, and nothing was sent.',
};

/**
 * Says so when an open dialog goes although nobody closed it: a colleague was faster, and its record left the screen.
 * @param dialog Nothing while it is closed, or sends: then the write tells what it came to.
 * @returns To be called when it sends or is cancelled: it may be gone before that is drawn.
 */
export function useSaysWhenGone(dialog: { outcome?: WriteOutcome } | undefined): () => void {
  const line = useContext(LineOfOutcomes);
  const screen = useContext(NavigationRouteContext)?.key;
  const navigation = useContext(NavigationContext);
  const last = useRef(dialog);
  useEffect(() => {
    last.current = dialog;
  });
  useEffect(
    () => () => {
      // Who leaves the screen has closed it themselves.
      const isLeft = navigation?.getState().routes.every(({ key }) => key !== screen);
      if (!last.current || isLeft) return;
      const { outcome } = last.current;
      // After an attempt the change may be the worker's own, its answer lost.
      const wasSent = outcome?.error && !(outcome.error instanceof NothingSent);
      line.tell(wasSent ? outcome : FASTER);
    },
    [line, navigation, screen],
  );
  return () => {
    last.current = undefined;
  };
}
