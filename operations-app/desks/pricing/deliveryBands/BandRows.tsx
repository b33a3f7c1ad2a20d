import { Row, Select, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { Row as FormRow } from '../../../desk-kit/form/fields';
import type { BAND_KINDS, BandRow } from './bandSchedules';

const FIGURES = [
  { name: 'min', label: 'Above' },
  { name: 'max', label: 'Up to (empty = no limit)' },
  { name: 'fee', label: 'Fee (UGX)' },
] as const;

const STATES = [
  { value: 'yes', label: 'Active' },
  { value: 'no', label: 'Off' },
] as const;

/** The bands of a schedule, a line each; the labels stand once, above them. */
export const BandRows = ({ of: rows }: { of: FormRow<BandRow, typeof BAND_KINDS>[] }) => (
  <Stack gap={2} style={styles.table}>
    <Row wrap gap={1} align="flex-end">
      {[...FIGURES.map(({ label }) => label), 'Active'].map((label) => (
        <ThemedText key={label} variant="caption" tone="muted" style={styles.cell}>
          {label}
        </ThemedText>
      ))}
    </Row>
    {rows.map((row) => (
      <Row key={row.key} wrap gap={1} align="flex-start">
        {FIGURES.map(({ name, label }) => (
          <View key={name} style={styles.cell}>
            <TextInput accessibilityLabel={label} {...row.field(name)} />
          </View>
        ))}
        <View style={styles.cell}>
          <Select label="Active" hideLabel options={STATES} {...row.choice('active')} />
        </View>
      </Row>
    ))}
  </Stack>
);

const styles = StyleSheet.create({
  table: { maxWidth: 720 },
  // On a phone the last one goes on below, so that long amounts can be read.
  cell: { flexGrow: 1, flexShrink: 1, flexBasis: 92, minWidth: 0 },
});
