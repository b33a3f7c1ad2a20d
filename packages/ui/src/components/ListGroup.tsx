import { Fragment, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { presentChildren } from '../layout/presentChildren';
import { useTheme } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { Text, textStyle } from './Text';

export interface ListGroupProps {
  title?: string;
  /** The rows. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Rows in a box, with a line between each two. */
export function ListGroup({ title, children, style, testID }: ListGroupProps) {
  const theme = useTheme();
  return (
    <View style={style} testID={testID}>
      {title && (
        <Text
          accessibilityRole="header"
          aria-level={2}
          style={[textStyle('overline'), styles.title, { color: theme.textMuted }]}
        >
          {title}
        </Text>
      )}
      <View style={[styles.box, { backgroundColor: theme.elevated, borderColor: theme.border }]}>
        {presentChildren(children).map((row, index) => (
          <Fragment key={isValidElement(row) ? row.key : index}>
            {index > 0 && <View style={[styles.separator, { backgroundColor: theme.border }]} />}
            {row}
          </Fragment>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { paddingHorizontal: 4, marginBottom: 8 },
  box: { borderWidth: 1, borderRadius: TOKENS.radius.lg, overflow: 'hidden' },
  separator: { height: 1, marginLeft: 16 },
});
