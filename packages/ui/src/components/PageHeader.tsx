import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemedText } from './Text';

export interface PageHeaderProps {
  title: string;
  subtitle?: string;
  /** Buttons at the far end of the row. */
  actions?: ReactNode;
}

export function PageHeader({ title, subtitle, actions }: PageHeaderProps) {
  return (
    <View style={styles.row}>
      <View style={styles.titles}>
        <ThemedText variant="title">{title}</ThemedText>
        {subtitle && (
          <ThemedText variant="bodySmall" tone="muted">
            {subtitle}
          </ThemedText>
        )}
      </View>
      {actions && <View style={styles.actions}>{actions}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  titles: { flexGrow: 1, flexShrink: 1, flexBasis: 220, gap: 2 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
