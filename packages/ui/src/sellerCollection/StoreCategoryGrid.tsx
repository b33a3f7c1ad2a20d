/*
 * Shows categories as picture tiles in a fixed number of rows, with a footer for turning pages
 * once they don't fit on one. Window width and font scale give the columns, the columns give the
 * page size, and from that follow the last page, the slice shown and its rows. The only state is
 * the turned page, stored with the ids it was turned for. The rest is worked out at each render,
 * so a resized window or other tiles need no separate reset.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { accentColor } from '../components/accent';
import { Button } from '../components/Button';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { Text, ThemedText } from '../components/Text';
import { Row } from '../layout/Arrange';
import { CategoryPicture } from '../media/CategoryPicture';
import type { Theme } from '../theme/themes';
import { spacing, TOKENS } from '../theme/tokens';

/**
 * Rows are fixed and columns aren't, so the page size follows the window: 5 columns make 40 tiles
 * a page, 8 make 64.
 */
const ROWS = 8;

/** For large letters, and for usual ones: from which width how many columns. */
const COLUMNS = {
  large: [
    [1024, 4],
    [600, 3],
    [0, 2],
  ],
  usual: [
    [1440, 8],
    [1024, 6],
    [600, 5],
    [0, 3],
  ],
} as const;

/** How many categories stand side by side in a window. */
export function storeCategoryColumns(width: number, fontScale = 1): number {
  // A scale of exactly 1.3 still counts as usual. Above it a window 1024 wide gets 4 columns
  // instead of 6, which leaves the names more room.
  const columns = fontScale > 1.3 ? COLUMNS.large : COLUMNS.usual;
  // `find` takes the first entry that fits, so the widths must stay in descending order. A width
  // of 700 passes over 1440 and 1024 and stops at 600, which gives 5 usual columns. The entry from
  // 0 catches the rest; the fallbacks matter only if no entry fits.
  return columns.find(([from]) => width >= from)?.[1] ?? columns.at(-1)?.[1] ?? 1;
}

export interface StoreCategoryTile {
  /**
   * Must be unique within the list: it is the React key, the end of the tile's test ID and part of
   * what ties a turned page to its tiles.
   */
  id: string;
  name: string;
  count: number;
  /** The path of its picture. */
  image?: string | null;
}

export interface StoreCategoryGridProps {
  tiles: readonly StoreCategoryTile[];
  colors: Theme;
  disabled?: boolean;
  resolveImage?: (path: string) => string;
  /** A change loads the pictures again. */
  retryKey?: unknown;
  /** Stands in for a picture that isn't there. */
  fallback?: ReactNode;
  onOpen: (id: string) => void;
  /** What screen readers call a tile. */
  accessibilityLabel?: (tile: StoreCategoryTile) => string;
  testID: string;
  /**
   * Joined to the tile's id without a separator, so it has to bring its own, as in `tile-`.
   */
  tileTestIDPrefix: string;
}

/** A shop's categories in pictures, a page at a time. */
export function StoreCategoryGrid({
  tiles,
  colors,
  disabled = false,
  resolveImage,
  retryKey,
  fallback,
  onOpen,
  accessibilityLabel = ({ name, count }) => `${name} (${count})`,
  testID,
  tileTestIDPrefix,
}: StoreCategoryGridProps) {
  const { width, fontScale } = useWindowDimensions();
  const columns = storeCategoryColumns(width, fontScale);
  const pageSize = columns * ROWS;

  // The page belongs to these tiles; others begin at their first.
  const identity = JSON.stringify(tiles.map(({ id }) => id));
  const [turned, setTurned] = useState({ identity: '', page: 0 });
  // 41 tiles at 40 a page give 1, counting from 0. Without tiles the sum would be -1, which
  // `Math.max` raises to 0.
  const lastPage = Math.max(0, Math.ceil(tiles.length / pageSize) - 1);
  // The stored page is limited here but not overwritten. If the window widens so that everything
  // fits, page 1 is read as 0; once it narrows again with the same tiles, page 1 is back.
  const page = turned.identity === identity ? Math.min(turned.page, lastPage) : 0;
  // Checks no bounds itself: the footer offers a button only where there is a page to turn to. It
  // counts from the limited page, not from the stored one.
  const turnTo = (next: number) => setTurned({ identity, page: next });

  const first = page * pageSize;
  const shown = tiles.slice(first, first + pageSize);
  // Cuts the page into rows, the last of which may be short: 12 tiles in 5 columns make rows of 5,
  // 5 and 2. Cells have a percentage width, so a short row keeps its tiles as wide as the others.
  const rows = Array.from({ length: Math.ceil(shown.length / columns) }, (_, row) =>
    shown.slice(row * columns, (row + 1) * columns),
  );

  return (
    <View testID={testID} style={styles.grid}>
      {rows.map((row, index) => (
        <View key={row[0]?.id} testID={`${testID}-row-${index}`} style={styles.row}>
          {row.map((tile) => (
            <View key={tile.id} style={[styles.cell, { width: `${100 / columns}%` }]}>
              <Pressable
                accessibilityRole="button"
                accessibilityLabel={accessibilityLabel(tile)}
                disabled={disabled}
                onPress={() => onOpen(tile.id)}
                testID={tileTestIDPrefix + tile.id}
                style={({ hovered, focused }: Interaction) => [
                  styles.tile,
                  { borderColor: colors.border, backgroundColor: colors.elevated },
                  hovered && !disabled && { borderColor: colors.textMuted },
                  focused && focusRing(accentColor(colors)),
                ]}
              >
                <CategoryPicture
                  node={{ id: tile.id, name: tile.name, image_url: tile.image }}
                  resolveUri={resolveImage}
                  retryKey={retryKey}
                  fallback={fallback}
                  style={[styles.picture, { backgroundColor: colors.neutralBg }]}
                />
                <Text numberOfLines={2} style={[styles.name, { color: colors.text }]}>
                  {tile.name}
                </Text>
                <Text style={[styles.count, { color: colors.textMuted }]}>{tile.count}</Text>
              </Pressable>
            </View>
          ))}
        </View>
      ))}
      {lastPage > 0 && (
        <Row wrap gap={2} style={styles.footer}>
          <ThemedText variant="bodySmall" aria-live="polite">
            {`${first + 1}–${first + shown.length} of ${tiles.length} categories`}
          </ThemedText>
          {page > 0 && (
            <Button
              size="sm"
              variant="secondary"
              disabled={disabled}
              onPress={() => turnTo(page - 1)}
            >
              Previous categories
            </Button>
          )}
          {page < lastPage && (
            <Button
              size="sm"
              variant="secondary"
              disabled={disabled}
              onPress={() => turnTo(page + 1)}
            >
              More categories
            </Button>
          )}
        </Row>
      )}
    </View>
  );
}

/**
 * The 3 in `grid`, `cell` and `footer` belongs together: the negative margin cancels the outer
 * cells' padding, and the footer's padding brings its content back in line with the tiles. Change
 * them as one.
 */
const styles = StyleSheet.create({
  // The space around the outer tiles doesn't set the grid in.
  grid: { marginHorizontal: -3 },
  row: { flexDirection: 'row' },
  cell: { padding: 3 },
  tile: { flex: 1, borderWidth: 1, borderRadius: TOKENS.radius.md, overflow: 'hidden' },
  picture: { width: '100%', height: 72 },
  name: {
    minHeight: 38,
    paddingHorizontal: spacing(1),
    fontSize: 14,
    lineHeight: 19,
    fontWeight: '600',
    textAlign: 'center',
  },
  count: { minHeight: 23, fontSize: 12, lineHeight: 16, textAlign: 'center' },
  footer: { paddingHorizontal: 3, paddingTop: spacing(2) },
});
