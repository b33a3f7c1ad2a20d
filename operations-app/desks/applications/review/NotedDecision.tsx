import { Button, Row, type SelectOption, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../../desk-kit/form/useForm';
import type { ApplicationReview, Step } from '../card/useApplicationReview';

interface Props<Status extends string> {
  label?: string;
  /** The statuses that can be given. */
  options: readonly SelectOption<Status>[];
  act: ApplicationReview['act'];
  /** What sends a decision, with the note as it was typed. */
  step: (decision: { status: Status; note: string }) => Step;
}

/** A note and the decisions that it goes out with, in the row of what it is about. */
export const NotedDecision = <Status extends string>({
  label = 'Note',
  options,
  act,
  step,
}: Props<Status>) => {
  const form = useForm({ note: '' }, { once: true, stays: ['note'] });
  const { run, busy } = act.with({ form });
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
          onPress={() => run(step({ status: value, ...form.values }))}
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
