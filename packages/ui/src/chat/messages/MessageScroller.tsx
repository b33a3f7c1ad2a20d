import type { ReactNode, Ref } from 'react';
import { useImperativeHandle, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { ScrollPlace } from './scrollPlace';
import { FOLLOW_WITHIN, SAMPLE_EVERY_MS } from './scrollPlace';

export interface MessageScrollerHandle {
  toNewest(animated: boolean): void;
}

export interface MessageScrollerProps<Row> {
  ref?: Ref<MessageScrollerHandle>;
  /** Oldest first. */
  rows: readonly Row[];
  renderRow: (row: Row) => ReactNode;
  /** Stands above the oldest row. */
  oldestEnd?: ReactNode;
  /** Stands below the newest row. */
  newestEnd?: ReactNode;
  /** Told whenever the view has moved, or the content has changed its size. */
  onPlace?: (place: ScrollPlace) => void;
  /** For a list inside a page: it is as high as its rows, up to here. Without it the list fills its place. */
  maxHeight?: number;
  testID?: string;
}

/** A list that begins at its newest end and holds its place while rows arrive at either end. */
export function MessageScroller<Row extends { key: string }>({
  ref,
  rows,
  renderRow,
  oldestEnd,
  newestEnd,
  onPlace,
  maxHeight,
  testID,
}: MessageScrollerProps<Row>) {
  const list = useRef<FlatList<Row>>(null);
  const sizes = useRef({ toNewest: 0, content: 0, screen: 0 });
  const report = (change: Partial<typeof sizes.current>) => {
    sizes.current = { ...sizes.current, ...change };
    const { toNewest, content, screen } = sizes.current;
    if (content > 0 && screen > 0) {
      onPlace?.({ toNewest, toOldest: content - screen - toNewest, screen });
    }
  };
  useImperativeHandle(ref, () => ({
    toNewest: (animated) => list.current?.scrollToOffset({ offset: 0, animated }),
  }));
  return (
    <FlatList
      ref={list}
      inverted
      // Android leaves the drags to the page otherwise, where the chat stands in one that scrolls.
      nestedScrollEnabled
      data={[...rows].reverse()}
      keyExtractor={(row) => row.key}
      renderItem={({ item }) => <>{renderRow(item)}</>}
      // The list is upside down: its header is at the bottom.
      ListHeaderComponent={<View>{newestEnd}</View>}
      ListFooterComponent={<View>{oldestEnd}</View>}
      maintainVisibleContentPosition={{
        minIndexForVisible: 0,
        autoscrollToTopThreshold: FOLLOW_WITHIN,
      }}
      onLayout={(event) => report({ screen: event.nativeEvent.layout.height })}
      onContentSizeChange={(_width, content) => report({ content })}
      onScroll={(event) => report({ toNewest: event.nativeEvent.contentOffset.y })}
      scrollEventThrottle={SAMPLE_EVERY_MS}
      keyboardShouldPersistTaps="handled"
      testID={testID}
      style={maxHeight ? { maxHeight } : styles.list}
      contentContainerStyle={!maxHeight && styles.content}
    />
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  content: { paddingHorizontal: 16, paddingVertical: 12 },
});
