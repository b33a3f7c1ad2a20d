import { createContext, isValidElement, type ReactNode } from 'react';
import {
  type DimensionValue,
  Platform,
  type StyleProp,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { type SpaceStep, spacing } from '../theme/tokens';
import { presentChildren } from './presentChildren';
import { useOwnWidth } from './useOwnWidth';

/** True for everything that is drawn inside a cell of a grid. */
export const GridCellContext = createContext(false);

export interface GridProps {
  minColumnWidth?: number;
  maxColumns?: number;
  /** Spreads the cells over their lines, so that none is left alone on the last one. */
  even?: boolean;
  /** For figures: a word that is wider than its column, as with enlarged text, widens it. */
  wholeWords?: boolean;
  /** A step of the spacing scale. */
  gap?: SpaceStep;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Equal columns, as many as the grid's own width allows. */
export function Grid({
  minColumnWidth = 240,
  maxColumns = 4,
  even = false,
  wholeWords = false,
  gap: gapStep = 3,
  children,
  style,
  testID,
}: GridProps) {
  const { width = 0, ref, onLayout } = useOwnWidth();
  const gap = spacing(gapStep);
  const cells = presentChildren(children);
  // Enlarged text needs wider columns.
  const least = minColumnWidth * Math.max(1, useWindowDimensions().fontScale);
  const fitting = Math.floor((Math.floor(width) + gap) / (least + gap));
  const most = Math.max(1, Math.min(maxColumns, fitting));
  const columns = even ? evenColumns(cells.length, most) : most;
  const cellWidth = cellWidthIn(Math.floor(width), gap, columns);
  return (
    <View
      ref={ref}
      testID={testID}
      onLayout={onLayout}
      style={[{ flexDirection: 'row', flexWrap: 'wrap', gap }, style]}
    >
      {cells.map((child, cell) => (
        <View
          key={isValidElement(child) ? child.key : cell}
          style={[{ width: cellWidth }, wholeWords && WHOLE_WORDS]}
        >
          <GridCellContext value={true}>{child}</GridCellContext>
        </View>
      ))}
    </View>
  );
}

/** Only browsers can; on phones the columns follow the size of the text. */
const WHOLE_WORDS =
  Platform.OS === 'web' && ({ minWidth: 'min-content', maxWidth: '100%' } as unknown as ViewStyle);

/** As many columns as fill the same number of lines most evenly. */
const evenColumns = (cells: number, most: number): number =>
  cells > most ? Math.ceil(cells / Math.ceil(cells / most)) : most;

function cellWidthIn(width: number, gap: number, columns: number): DimensionValue {
  if (width === 0) return '100%';
  const share = (width - gap * (columns - 1)) / columns;
  // Rounded down, or the sum of a line may exceed the width by a hair and push its last cell away.
  return Math.floor(share * 100) / 100;
}
