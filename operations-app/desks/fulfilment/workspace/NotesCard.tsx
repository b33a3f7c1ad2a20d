import { Card, formatDateTime, Section, TextInput } from '@vemora/ui';
import { addNote, type FulfilmentNote } from '../../../api/fulfilment/fulfilment';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { joined } from '../../../desk-kit/words';
import { useOrderWrite } from './useOrderWrite';

interface Props {
  of: readonly FulfilmentNote[];
  orderId: string;
}

/** What workers tell each other about the order. */
export function NotesCard({ of: notes, orderId }: Props) {
  const form = useForm(
    { note: '' },
    { of: orderId, kinds: { note: needed() }, once: true, draft: 'note', inARow: true },
  );
  const save = useOrderWrite({
    form,
    send: () => addNote(orderId, form.values.note),
    done: 'Note saved (workers only).',
  });
  return (
    <Card>
      <Section title="Internal notes (workers only)">
        <SendForm of={save} label="Save note" size="sm">
          <TextInput label="Add a note" {...form.field('note')} />
        </SendForm>
        {notes.length > 0 && (
          <Lines
            variant="caption"
            of={notes.map(({ created_at, by, body }) =>
              joined(formatDateTime(created_at), `${by}: ${body}`),
            )}
          />
        )}
      </Section>
    </Card>
  );
}
