import { Row, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';

export interface Fact {
  label: string;
  value: string | number;
}

/** A label with its value at the end of the line, or below where there is no room. */
export const Line = ({ label, value }: Fact) => (
  <Row wrap gap={2} justify="space-between" align="flex-start" style={styles.line}>
    <ThemedText variant="bodySmall" tone="muted" style={styles.text}>
      {label}
    </ThemedText>
    <ThemedText variant="bodySmall" style={styles.text}>
      {value}
    </ThemedText>
  </Row>
);

const styles = StyleSheet.create({
  // A value below its label stays close to it.
  line: { rowGap: 0 },
  text: { flexShrink: 1 },
});
