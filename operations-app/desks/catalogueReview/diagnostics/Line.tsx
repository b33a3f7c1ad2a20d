import { Row, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';

export interface Fact {
  label: string;
  value: string | number;
}

/** A label with its value at the end of the line, or below where there is no room. */
export const Line = ({ label, value }: Fact) => (
  <Row wrap gap={2} lineGap={0} justify="space-between" align="flex-start">
    <ThemedText variant="bodySmall" tone="muted" style={styles.text}>
      {label}
    </ThemedText>
    <ThemedText variant="bodySmall" style={styles.text}>
      {value}
    </ThemedText>
  </Row>
);

const styles = StyleSheet.create({ text: { flexShrink: 1, minWidth: 0 } });
