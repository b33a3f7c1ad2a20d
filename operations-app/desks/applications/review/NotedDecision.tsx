import { Button, Row, type SelectOption, TextInput, type TextInputProps } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';

interface Props<Status extends string> {
  label?: string;
  /** The note's value and what changes it. */
  note: Pick<TextInputProps, 'value' | 'onChangeText'>;
  /** The statuses that can be given. */
  options: readonly SelectOption<Status>[];
  busy: boolean;
  /** @param note As it was typed. */
  onDecide: (decision: { status: Status; note: string }) => void;
}

/** A note and the decisions that it goes out with. */
export const NotedDecision = <Status extends string>({
  label = 'Note',
  note,
  options,
  busy,
  onDecide,
}: Props<Status>) => (
  <Row wrap gap={2}>
    <View style={styles.note}>
      <TextInput label={label} {...note} />
    </View>
    {options.map(({ value, label: words }) => (
      <Button
        key={value}
        variant="secondary"
        size="sm"
        style={styles.button}
        disabled={busy}
        onPress={() => onDecide({ status: value, note: note.value ?? '' })}
      >
        {words}
      </Button>
    ))}
  </Row>
);

const styles = StyleSheet.create({
  note: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
  // Level with the field and not with its label.
  button: { alignSelf: 'flex-end' },
});
