import { PageScrollContext } from '@vemora/ui';
import { useContext, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { Outcome } from '../../../desk-kit/write/Outcome';
import type { Act } from './useAct';

/** So far from the top of the window the bar above the page may cover it. */
const COVERED = 80;

/** Says how the latest write ended. A failure comes into sight, since its button may be far below. */
export function ActNotice({ act }: { act: Act }) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  const failure = act.outcome?.tone === 'alert' ? act.outcome : undefined;
  useEffect(() => {
    if (!failure) return;
    place.current?.measureInWindow((_x, top) => {
      if (top < COVERED) page?.show(place);
    });
  }, [failure, page]);
  if (!act.outcome?.text) return null;
  return (
    <View ref={place} collapsable={false}>
      <Outcome of={act} tone="success" />
    </View>
  );
}
