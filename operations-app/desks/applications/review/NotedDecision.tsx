import { Button, Row, type SelectOption, Stack, TextInput } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../../desk-kit/form/useForm';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import type { ApplicationReview } from '../card/useApplicationReview';

/** What is typed for each record of a panel: it outlives the row, which may be hidden or on another page. */
export const useNotes = () => useForm<Record<string, string>>({}, { once: true });

interface Props<Status extends string> {
  /** The record's id in its panel. */
  about: string;
  notes: ReturnType<typeof useNotes>;
  label?: string;
  /** The statuses that can be given. */
  options: readonly SelectOption<Status>[];
  act: ApplicationReview['act'];
  /** Sends a decision, with the note as it was typed. */
  send: (decision: { status: Status; note: string }) => Promise<unknown>;
}

/** A note and the decisions that it goes out with, in the row of what it is about. */
export const NotedDecision = <Status extends string>({
  about,
  notes,
  label = 'Note',
  options,
  act,
  send,
}: Props<Status>) => {
  const { run } = act.with({ form: notes.part([about]) });
  return (
    <Stack gap={2}>
      <Row wrap gap={2}>
        <View style={styles.note}>
          <TextInput label={label} {...notes.field(about)} />
        </View>
        {options.map(({ value, label: words }) => (
          <Button
            key={value}
            variant="secondary"
            size="sm"
            style={styles.button}
            disabled={act.busy}
            onPress={() =>
              run({ about, send: () => send({ status: value, note: notes.values[about] ?? '' }) })
            }
          >
            {words}
          </Button>
        ))}
      </Row>
      {/* Below: beside the field it would push the buttons aside. */}
      <Outcome of={act} about={about} />
    </Stack>
  );
};

const styles = StyleSheet.create({
  note: { flexGrow: 1, flexShrink: 1, flexBasis: 220 },
  // Level with the field and not with its label.
  button: { alignSelf: 'flex-end' },
});
