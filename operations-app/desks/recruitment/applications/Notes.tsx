import { Card, formatDateTime, Section, Stack, TextInput, ThemedText } from '@vemora/ui';
import { recruitmentApi } from '../../../api/recruitment/recruitment';
import type { RecruitmentApplication } from '../../../api/recruitment/recruitmentRecords';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { joined } from '../../../desk-kit/words';
import { workerOr } from '../common/recruitmentWords';
import { InternalNotice } from './InternalNotice';
import type { Act } from './useAct';

interface Props {
  d: RecruitmentApplication;
  act: Act;
}

export function Notes({ d, act }: Props) {
  const form = useForm(
    { note: '' },
    { of: d.applicationId, kinds: { note: atLeast(2) }, once: true, draft: 'note', inARow: true },
  );
  const add = act.with({ form });
  const send = () => add.run(() => recruitmentApi.addNote(d.applicationId, form.values.note));
  return (
    <Card>
      <Section title="Internal notes">
        <InternalNotice />
        {d.can.writeNotes && (
          <SendForm of={add} label="Add note" tone="success" onSend={send}>
            <TextInput label="Add a note" multiline {...form.field('note')} />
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
