import { PageScrollContext } from '@vemora/ui';
import { useContext, useEffect, useRef } from 'react';
import { Dimensions, View } from 'react-native';
import { latestOutcome, Outcome, type OutcomeProps } from './Outcome';

/** So far from the ends of the window something may cover it. */
const COVERED = 110;

/** Browsers bring a view into sight by themselves, also within a pane of the page that scrolls on its own. */
const bringIntoSight = (view: View | null): boolean => {
  const { scrollIntoView } = (view ?? {}) as Partial<Element>;
  scrollIntoView?.call(view, { block: 'nearest' });
  return scrollIntoView !== undefined;
};

/**
 * The line that says how a write ended, for a panel longer than the screen: it comes into sight, since its button
 * may be far away. What failed, or went through only in part, leads up the page too; after a success the work goes on
 * where it was.
 */
export function OutcomeInSight(props: OutcomeProps) {
  const page = useContext(PageScrollContext);
  const place = useRef<View>(null);
  const latest = latestOutcome(props.of);
  useEffect(() => {
    if (!latest?.text) return;
    place.current?.measureInWindow((_x, top) => {
      const isBelow = top > Dimensions.get('window').height - COVERED;
      const isAbove = top < COVERED && latest.tone !== 'info';
      if ((isBelow || isAbove) && !bringIntoSight(place.current)) page?.show(place);
    });
  }, [latest, page]);
  if (!latest?.text) return null;
  return (
    <View ref={place} collapsable={false}>
      <Outcome {...props} />
    </View>
  );
}
