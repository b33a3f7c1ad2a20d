import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { NothingSent } from '../../core/NothingSent';
import { Elsewhere } from '../outcome/FloatingMessages';
import type { WriteOutcome } from '../outcome/outcome';

const FASTER = 'Somebody else was faster: this has changed, and nothing was sent.';

/**
 * Says so when an open dialog goes although nobody closed it: a colleague was faster, and its record left the screen.
 * @param dialog Nothing while it is closed, or sends: then the write tells what it came to.
 * @returns To be called when it sends or is cancelled: it may be gone before that is drawn.
 */
export function useSaysWhenGone(dialog: { outcome?: WriteOutcome } | undefined): () => void {
  const { tell } = useContext(Elsewhere);
  const route = useContext(NavigationRouteContext);
  const navigation = useContext(NavigationContext);
  const last = useRef({ dialog, route });
  useEffect(() => {
    last.current = { dialog, route };
  });
  useEffect(
    () => () => {
      const { dialog: open, route: stood } = last.current;
      // Who goes back, or anywhere else, has closed it themselves.
      const isLeft =
        navigation !== undefined &&
        !navigation
          .getState()
          .routes.some(({ key, params }) => key === stood?.key && params === stood.params);
      const error = open?.outcome?.error;
      // After an attempt the change may be the worker's own, its answer lost.
      const wasSent = error && !(error instanceof NothingSent);
      if (open && !isLeft && !wasSent) tell({ by: FASTER, tone: 'warning', text: FASTER });
    },
    [tell, navigation],
  );
  return () => {
    last.current = { dialog: undefined, route };
  };
}
