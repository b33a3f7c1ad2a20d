import { PageScrollContext } from '@vemora/ui';
import { useContext, useEffect, useRef } from 'react';
import { Dimensions, View } from 'react-native';
import { latestOutcome, Outcome, type OutcomeProps } from './Outcome';

/** So far from the ends of the window something may cover it. */
const COVERED = 110;

/**
 * The line that says how a write ended, for a panel longer than the screen: a failure comes into sight,
 * since its button may be far away.
 */
export function OutcomeInSight(props: OutcomeProps) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  const latest = latestOutcome(props.of);
  const failure = latest?.tone === 'alert' ? latest : undefined;
  useEffect(() => {
    if (!failure) return;
    place.current?.measureInWindow((_x, top) => {
      const seen = top >= COVERED && top <= Dimensions.get('window').height - COVERED;
      if (!seen) page?.show(place);
    });
  }, [failure, page]);
  if (!latest?.text) return null;
  return (
    <View ref={place} collapsable={false}>
      <Outcome {...props} />
    </View>
  );
}
