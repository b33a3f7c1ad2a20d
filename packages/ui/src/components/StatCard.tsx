import { type ReactNode, use } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { IconName } from '../icons/iconNames';
import { GridCellContext } from '../layout/Grid';
import { useTheme } from '../theme/ThemeProvider';
import type { Tone } from './Badge';
import { Card } from './Card';
import { hasContent } from './hasContent';
import { IconTile } from './IconTile';
import { TextOrElement, ThemedText } from './Text';

export interface StatCardProps {
  label: string;
  /** A text, a number or an element. */
  value?: ReactNode;
  icon?: IconName;
  /** Only "alert" looks different. */
  tone?: 'default' | Tone;
  caption?: string;
  /** Stands beside the value, such as a badge. */
  aside?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Millions would be cut at the edge of a narrow card, or broken apart. */
const isLong = (value: ReactNode): value is string =>
  typeof value === 'string' && value.length > 12;

/** With very large letters the amount goes below its currency; otherwise it would part before its last figures. */
const mayGoBelow = (amount: string) => amount.replace('UGX ', 'UGX\u2005');

export function StatCard({
  label,
  value,
  icon,
  tone = 'default',
  caption,
  aside,
  style,
  testID,
}: StatCardProps) {
  const theme = useTheme();
  const inGrid = use(GridCellContext);
  const alerting = tone === 'alert';
  return (
    <Card testID={testID} style={[styles.card, inGrid ? styles.inGrid : styles.inRow, style]}>
      {alerting && <View style={[styles.stripe, { backgroundColor: theme.alert }]} />}
      <View style={styles.head}>
        {icon && (
          <IconTile
            icon={icon}
            iconSize={16}
            size={28}
            color={alerting ? theme.alert : theme.primaryAction}
          />
        )}
        <ThemedText variant="label" tone="muted" style={styles.label}>
          {label}
        </ThemedText>
      </View>
      <View style={styles.figure}>
        <TextOrElement variant={isLong(value) ? 'title' : 'metric'} style={styles.value}>
          {isLong(value) ? mayGoBelow(value) : hasContent(value) ? value : '—'}
        </TextOrElement>
        {aside}
      </View>
      {caption && (
        <ThemedText variant="caption" tone="muted">
          {caption}
        </ThemedText>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, overflow: 'hidden' },
  inGrid: { flexGrow: 1 },
  inRow: { minWidth: 168, flexGrow: 1, flexBasis: 168 },
  stripe: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 3 },
  // As high with an icon or a second line of words as without, so that the figures of a line are level.
  // The second line takes its room from the gaps around.
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 36, marginVertical: -4 },
  label: { fontWeight: '500', flexShrink: 1, minWidth: 0 },
  // What is too long for the card goes on in a further line: nobody may miss the end of an amount.
  value: { maxWidth: '100%' },
  figure: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
