import { Card, formatDateTime, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined } from '../../../desk-kit/words';
import { useRecordOnce } from '../../../desk-kit/write/useRecordOnce';
import { workerOr } from '../common/recruitmentWords';
import { recruitmentApplication } from '../queries';
import { InternalNotice } from './InternalNotice';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

export function Notes({ d, act }: Props) {
  const form = useForm(
    { note: '' },
    { of: d.applicationId, kinds: { note: atLeast(2) }, once: true },
  );
  const add = act.with({ form });
  const recordOnce = useRecordOnce(recruitmentApplication(d.applicationId));
  const send = () => {
    const { note } = form.values;
    return add.run(() =>
      recordOnce(
        note,
        ({ notes }) => notes.filter(({ body }) => body.trim() === note.trim()),
        () => recruitmentApi.addNote(d.applicationId, note),
      ),
    );
  };
  return (
    <Card>
      <Section title="Internal notes">
        <InternalNotice />
        {/* What is typed stays also where the right to send it has gone. */}
        {(d.can.writeNotes || form.changed) && (
          <SendForm of={add} label="Add note" onSend={send}>
            <TextInput label="Add a note" multiline editable={!act.busy} {...form.field('note')} />
          </SendForm>
        )}
        <RecordList plain of={d.notes} rowKey="noteId" empty="No notes yet.">
          {({ by, at, body }) => (
            <Stack gap={0}>
              <ThemedText variant="subheading">
                {joined(workerOr(by), formatDateTime(at))}
              </ThemedText>
              <ThemedText>{body}</ThemedText>
            </Stack>
          )}
        </RecordList>
      </Section>
    </Card>
  );
}
