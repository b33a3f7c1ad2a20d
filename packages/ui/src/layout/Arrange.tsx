import type { ReactNode } from 'react';
import {
  type FlexStyle,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { type SpaceStep, spacing } from '../theme/tokens';

interface ArrangeProps {
  /** A step of the spacing scale. */
  gap?: SpaceStep;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export interface RowProps extends ArrangeProps {
  /** What screen readers call the children together, such as the record that buttons are for. */
  label?: string;
  /** Lets the children go on in further lines. */
  wrap?: boolean;
  /** Points between those lines, where they belong closer together than the children. */
  lineGap?: number;
  align?: FlexStyle['alignItems'];
  justify?: FlexStyle['justifyContent'];
}

export function Row({
  label,
  gap = 3,
  wrap = false,
  lineGap = spacing(gap),
  align = 'center',
  justify = 'flex-start',
  children,
  style,
  testID,
}: RowProps) {
  const layout: ViewStyle = {
    flexDirection: 'row',
    flexWrap: wrap ? 'wrap' : 'nowrap',
    alignItems: align,
    justifyContent: justify,
    columnGap: spacing(gap),
    rowGap: lineGap,
  };
  return (
    <View
      role={label ? 'group' : undefined}
      aria-label={label}
      testID={testID}
      style={[layout, style]}
    >
      {children}
      {wrap && Platform.OS !== 'web' && <View style={styles.alsoShrinks} />}
    </View>
  );
}

export type StackProps = ArrangeProps;

export const Stack = ({ gap = 4, children, style, testID }: StackProps) => (
  <View testID={testID} style={[{ gap: spacing(gap) }, style]}>
    {children}
  </View>
);

// Some platforms report no thinnest line.
const HAIRLINE = StyleSheet.hairlineWidth || 1;

export function Divider({ style }: { style?: StyleProp<ViewStyle> }) {
  const { border } = useTheme();
  return (
    <View
      aria-hidden
      style={[{ width: '100%', height: HAIRLINE, backgroundColor: border }, style]}
    />
  );
}

export interface ToolbarProps {
  /** The filters: search fields, choosers. */
  children?: ReactNode;
  /** Buttons after the filters; they go to the next line where both don't fit. */
  actions?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export const Toolbar = ({ children, actions, style, testID }: ToolbarProps) => (
  <Row wrap gap={2} style={style} testID={testID}>
    <Row wrap gap={2} style={styles.filters}>
      {children}
    </Row>
    {actions ? (
      <Row wrap gap={2} style={styles.actions}>
        {actions}
      </Row>
    ) : null}
  </Row>
);

const styles = StyleSheet.create({
  // Phones squeeze the only child that grows and shrinks into what is left, instead of wrapping. This is another.
  alsoShrinks: { display: 'none', flexShrink: 1 },
  filters: { flexGrow: 1, flexShrink: 1, flexBasis: 260 },
  actions: { flexShrink: 1 },
});
