import { Button, Row, type SelectOption, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import { useForm } from '../../../desk-kit/form/useForm';

interface Props<Status extends string> {
  label?: string;
  /** The statuses that can be given. */
  options: readonly SelectOption<Status>[];
  busy: boolean;
  /**
   * The note is as it was typed.
   * @param form For the write: what the decision rests on counts as it was when the note was begun.
   */
  onDecide: (decision: { status: Status; note: string }, form: SentForm) => void;
}

/** A note and the decisions that it goes out with, in the row of what it is about. */
export const NotedDecision = <Status extends string>({
  label = 'Note',
  options,
  busy,
  onDecide,
}: Props<Status>) => {
  const form = useForm({ note: '' }, { once: true, stays: ['note'] });
  return (
    <Row wrap gap={2}>
      <View style={styles.note}>
        <TextInput label={label} {...form.field('note')} />
      </View>
      {options.map(({ value, label: words }) => (
        <Button
          key={value}
          variant="secondary"
          size="sm"
          style={styles.button}
          disabled={busy}
          onPress={() => onDecide({ status: value, ...form.values }, form)}
        >
          {words}
        </Button>
      ))}
    </Row>
  );
};

const styles = StyleSheet.create({
  note: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
  // Level with the field and not with its label.
  button: { alignSelf: 'flex-end' },
});
