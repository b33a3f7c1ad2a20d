import { NavigationRouteContext } from '@react-navigation/native';
import { TOKENS } from '@vemora/ui';
import { useContext, useEffect, useRef, useState } from 'react';
import { Dimensions, type View } from 'react-native';
import { useInSight } from '../../../desk-kit/layout/inSight';
import { Elsewhere } from '../../../desk-kit/outcome/FloatingMessages';
import { useRecordName } from '../../../desk-kit/outcome/NamedRecord';
import { openRecordOn } from '../../../desk-kit/place/openRecords';
import { messageFailure } from './messageFailure';

const wordsOf = messageFailure(() => 'The message was not sent.');

/** For a chat's `onNotSent`: whoever doesn't see its `place` by then is told beside their work. */
export function useTellsNotSent(threadId: string) {
  const { tell, close } = useContext(Elsewhere);
  const name = useRecordName();
  const screen = useContext(NavigationRouteContext)?.key ?? '';
  // The screen may show another record by then.
  const [opened] = useState(() => openRecordOn(screen));
  const inSight = useInSight();
  const isSeen = useRef(false);
  const place = useRef<View>(null);
  useEffect(() => {
    isSeen.current = inSight;
    if (inSight) close(threadId);
    return () => {
      isSeen.current = false;
    };
  }, [inSight, close, threadId]);
  const onNotSent = (error: unknown) => {
    const say = () =>
      tell({ by: threadId, tone: 'alert', record: name ?? opened, text: wordsOf(error) });
    if (!isSeen.current) return say();
    place.current?.measureInWindow((_x, top, _width, height) => {
      const isScrolledAway =
        top + height < TOKENS.touchTarget || top > Dimensions.get('window').height;
      if (isScrolledAway) say();
    });
  };
  return { place, onNotSent };
}
