import { createContext, isValidElement, type ReactNode } from 'react';
import { type DimensionValue, type StyleProp, View, type ViewStyle } from 'react-native';
import { type SpaceStep, spacing } from '../theme/tokens';
import { presentChildren } from './presentChildren';
import { useOwnWidth } from './useOwnWidth';

/** True for everything that is drawn inside a cell of a grid. */
export const GridCellContext = createContext(false);

export interface GridProps {
  minColumnWidth?: number;
  maxColumns?: number;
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
  gap: gapStep = 3,
  children,
  style,
  testID,
}: GridProps) {
  const { width = 0, onLayout } = useOwnWidth();
  const gap = spacing(gapStep);
  const cellWidth = cellWidthIn(Math.floor(width), gap, minColumnWidth, maxColumns);
  return (
    <View
      testID={testID}
      onLayout={onLayout}
      style={[{ flexDirection: 'row', flexWrap: 'wrap', gap }, style]}
    >
      {presentChildren(children).map((child, cell) => (
        <View key={isValidElement(child) ? child.key : cell} style={{ width: cellWidth }}>
          <GridCellContext value={true}>{child}</GridCellContext>
        </View>
      ))}
    </View>
  );
}

function cellWidthIn(
  width: number,
  gap: number,
  minColumnWidth: number,
  maxColumns: number,
): DimensionValue {
  if (width === 0) return '100%';
  const fitting = Math.floor((width + gap) / (minColumnWidth + gap));
  const columns = Math.max(1, Math.min(maxColumns, fitting));
  const share = (width - gap * (columns - 1)) / columns;
  // Rounded down, or the sum of a line may exceed the width by a hair and push its last cell away.
  return Math.floor(share * 100) / 100;
}
