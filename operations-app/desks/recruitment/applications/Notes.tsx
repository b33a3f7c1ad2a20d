import { Card, formatDateTime, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { joined } from '../../../desk-kit/words';
import { workerOr } from '../common/recruitmentWords';
import { InternalNotice } from './InternalNotice';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

export function Notes({ d, act }: Props) {
  const form = useForm({ note: '' });
  const { note } = form.values;
  const add = async () => {
    if (await act.run(() => recruitmentApi.addNote(d.applicationId, note))) form.reset();
  };
  return (
    <Card>
      <Section title="Internal notes">
        <InternalNotice />
        {d.can.writeNotes && (
          <SendForm
            of={{ busy: act.busy }}
            label="Add note"
            ready={isLongEnough(note, 2)}
            onSend={add}
          >
            <TextInput label="Add a note" multiline editable={!act.busy} {...form.field('note')} />
          </SendForm>
        )}
        {d.notes.map(({ noteId, by, at, body }) => (
          <Stack key={noteId} gap={0}>
            <ThemedText variant="subheading">{joined(workerOr(by), formatDateTime(at))}</ThemedText>
            <ThemedText>{body}</ThemedText>
          </Stack>
        ))}
        {d.notes.length === 0 && <ThemedText tone="muted">No notes yet.</ThemedText>}
      </Section>
    </Card>
  );
}
