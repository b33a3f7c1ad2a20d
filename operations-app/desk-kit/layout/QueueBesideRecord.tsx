import {
  Card,
  EmptyState,
  type EmptyStateProps,
  ScrollPane,
  SectionBoundary,
  ThemedText,
  useTheme,
} from '@vemora/ui';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackToQueue } from './BackToQueue';
import { PartOfScreen } from './inSight';
import { useDeskStack } from './useDeskStack';

interface Props {
  /** The desk's title. Where the record hides it, screen readers still find it. */
  title: string;
  /** The id of the open record. */
  selected?: string;
  queue: ReactNode;
  /** The open record. */
  record: ReactNode;
  /** Said in the record's place while none is open. */
  empty: EmptyStateProps;
  /** Leads back to the queue on a narrow desk, where one of the two shows. */
  back: { label: string; onPress: () => void };
  /** From this width on there is room for both. */
  minWidth: number;
}

/** A queue and the record that is worked on; each scrolls by itself, so neither loses its place. */
export function QueueBesideRecord({
  title,
  selected,
  queue,
  record,
  empty,
  back,
  minWidth,
}: Props) {
  const { border } = useTheme();
  const { stacked, showQueue, deskRef, queueRef, detailRef, onLayout } = useDeskStack(
    selected,
    minWidth,
  );
  return (
    <View ref={deskRef} testID="queue-and-record" onLayout={onLayout} style={styles.desk}>
      <ScrollPane
        ref={queueRef}
        style={[stacked ? styles.pane : styles.queue, !showQueue && styles.hidden]}
      >
        <PartOfScreen shown={showQueue}>{queue}</PartOfScreen>
      </ScrollPane>
      {(selected || !stacked) && (
        <View style={[styles.pane, !stacked && [styles.beside, { borderColor: border }]]}>
          {/* Each record begins at its top. */}
          <ScrollPane key={selected} ref={detailRef}>
            {stacked && (
              <ThemedText variant="title" style={styles.heard}>
                {title}
              </ThemedText>
            )}
            {stacked && <BackToQueue {...back} />}
            {selected ? (
              <SectionBoundary label="This record">{record}</SectionBoundary>
            ) : (
              <Card>
                <EmptyState compact {...empty} />
              </Card>
            )}
          </ScrollPane>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  desk: { flex: 1, minHeight: 0, flexDirection: 'row' },
  // The queue's lines stay whole where the record has room enough, and the record gets the rest.
  queue: { flexGrow: 1000, flexShrink: 0, flexBasis: 380, maxWidth: 640 },
  pane: { flex: 1, minWidth: 0 },
  beside: { flexBasis: 480, borderLeftWidth: 1 },
  hidden: { display: 'none' },
  heard: { position: 'absolute', width: 1, height: 1, overflow: 'hidden' },
});
