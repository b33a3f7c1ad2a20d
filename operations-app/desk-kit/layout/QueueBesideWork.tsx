import { Card, scrolledByKeys, spacing } from '@vemora/ui';
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { BackToQueue } from './BackToQueue';
import { PartOfScreen } from './inSight';
import { useDeskStack } from './useDeskStack';

const EDGE = spacing(1);
/** What a wide page leaves free below its content, also for the assistant's button. */
const BELOW_PAGE = 120;

interface Props {
  /** The id of the open record. */
  selected?: string;
  /** Nothing while it failed, and the page says so above. */
  queue: ReactNode;
  /** The work on the open record, and what shows beside the queue without one. */
  work: ReactNode;
  back: { label: string; onPress: () => void };
  /** From this width on there is room for both. */
  minWidth: number;
  /** On a narrow desk the work without a record stands above the queue, not below. */
  workOnTop?: boolean;
}

/** In a browser, whoever chooses a row far down the queue has the work beside it. */
const STAYS_IN_VIEW =
  Platform.OS === 'web' &&
  ({
    position: 'sticky',
    top: spacing(3),
    maxHeight: `calc(100cqh - ${spacing(3)}px)`,
    overflowY: 'auto',
    // The edges of its cards are drawn a little outside of them.
    margin: -EDGE,
    padding: EDGE,
    // Down to the window's end, where only its last record has the free space below itself.
    marginBottom: -BELOW_PAGE,
    paddingBottom: BELOW_PAGE,
    scrollPaddingBottom: BELOW_PAGE,
  } as unknown as ViewStyle);

/**
 * A queue and the work on its records, in a page that scrolls as a whole since more stands above them. A
 * narrow desk shows the queue, or the open record in its place.
 */
export function QueueBesideWork({
  selected,
  queue,
  work,
  back,
  minWidth,
  workOnTop = false,
}: Props) {
  const { stacked, showQueue, deskRef, queueRef, detailRef, onLayout } = useDeskStack(
    selected,
    minWidth,
  );
  return (
    <View
      ref={deskRef}
      testID="queue-and-work"
      onLayout={onLayout}
      style={[styles.desk, stacked && styles.one, stacked && workOnTop && styles.workOnTop]}
    >
      <View
        ref={queueRef}
        style={[styles.side, stacked && styles.whole, !showQueue && styles.hidden]}
      >
        <PartOfScreen shown={showQueue}>{queue && <Card>{queue}</Card>}</PartOfScreen>
      </View>
      <View
        ref={detailRef}
        {...(!stacked && scrolledByKeys)}
        style={[styles.side, stacked ? styles.whole : STAYS_IN_VIEW]}
      >
        {stacked && selected && <BackToQueue {...back} />}
        {work}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  desk: { flexDirection: 'row', alignItems: 'flex-start', gap: 16 },
  one: { flexDirection: 'column', alignItems: 'stretch' },
  workOnTop: { flexDirection: 'column-reverse' },
  side: { flexGrow: 1, flexShrink: 1, flexBasis: 420, minWidth: 0, gap: 16 },
  whole: { flexBasis: 'auto', flexGrow: 0, flexShrink: 0 },
  hidden: { display: 'none' },
});
