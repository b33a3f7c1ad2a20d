import { spacing, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';

export interface Fact {
  label: string;
  value: string | number;
}

/** A label with its value at the end of the line, or below where there is no room. */
export const Line = ({ label, value }: Fact) => (
  <View style={styles.line}>
    <ThemedText variant="bodySmall" tone="muted" style={styles.text}>
      {label}
    </ThemedText>
    <ThemedText variant="bodySmall" style={styles.text}>
      {value}
    </ThemedText>
  </View>
);

const styles = StyleSheet.create({
  // Without a gap between the rows: a value below its label stays close to it.
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    columnGap: spacing(2),
  },
  text: { flexShrink: 1 },
});
