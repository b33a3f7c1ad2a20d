import { Button, Row, type SelectOption, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import type { SentForm } from '../../../desk-kit/form/sentForm';
import type { Form } from '../../../desk-kit/form/useForm';

interface Props<Status extends string> {
  label?: string;
  /** All notes of the panel, which outlive a turned page. */
  notes: Form<Record<string, string>, object>;
  /** What this one is about. */
  of: string;
  /** The statuses that can be given. */
  options: readonly SelectOption<Status>[];
  busy: boolean;
  /**
   * The note is as it was typed.
   * @param form For the write: what the decision rests on counts as it was when the note was begun.
   */
  onDecide: (decision: { status: Status; note: string }, form: SentForm) => void;
}

/** A note and the decisions that it goes out with. */
export const NotedDecision = <Status extends string>({
  label = 'Note',
  notes,
  of,
  options,
  busy,
  onDecide,
}: Props<Status>) => (
  <Row wrap gap={2}>
    <View style={styles.note}>
      <TextInput label={label} {...notes.field(of)} />
    </View>
    {options.map(({ value, label: words }) => (
      <Button
        key={value}
        variant="secondary"
        size="sm"
        style={styles.button}
        disabled={busy}
        onPress={() => onDecide({ status: value, note: notes.values[of] ?? '' }, notes.part([of]))}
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
