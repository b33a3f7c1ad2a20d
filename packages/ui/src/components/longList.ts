import { startTransition, useEffect, useState } from 'react';
import { Platform, StyleSheet, type ViewStyle } from 'react-native';

const BATCH = 50;

/**
 * How many rows of a list to draw: the first ones at once, the others batch by batch while nothing more
 * urgent waits. In the end all are there, so that a browser's own search finds every row.
 */
export function useDrawnRows(count: number): number {
  const [reach, setReach] = useState(BATCH);
  useEffect(() => {
    if (reach < count) startTransition(() => setReach(reach + BATCH));
  }, [reach, count]);
  return Math.min(reach, count);
}

const styles = StyleSheet.create({
  row: { contentVisibility: 'auto', containIntrinsicSize: 'auto 56px' } as ViewStyle,
});

/** Lets a browser skip the layout of a row that is far out of sight. Short lists do without. */
export const restingRow = (place: number) => Platform.OS === 'web' && place >= BATCH && styles.row;
