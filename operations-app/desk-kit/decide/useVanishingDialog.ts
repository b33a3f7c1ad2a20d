import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { useContext, useEffect, useRef } from 'react';
import { useToldAround } from '../write/OutcomePlace';
import { nextTurn } from '../write/useWrite';

interface Open {
  /** What is typed in the dialog. */
  typed?: string;
}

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
      const typed = closed.typed ? ` You had typed: “${closed.typed}”` : '';
      places.tell({
        turn: nextTurn(),
        tone: 'warning',
        text: `Somebody else was faster: this has changed, and nothing was sent.${typed}`,
      });
    },
    [],
  );
  return () => {
    last.current.open = undefined;
  };
}
