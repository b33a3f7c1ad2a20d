import { Card, formatDateTime, Section, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { addNote, type FulfilmentNote } from '../../../api/fulfilment/fulfilment';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { Lines } from '../../../desk-kit/layout/Lines';
import { joined } from '../../../desk-kit/words';
import { leftAfterSending } from '../../../desk-kit/write/messageDraft';
import { type OpenOrder, useOrderWrite } from './useOrderWrite';

interface Props {
  of: readonly FulfilmentNote[];
  order: OpenOrder;
}

/** What workers tell each other about the order. */
export function NotesCard({ of: notes, order }: Props) {
  const [text, setText] = useState('');
  const save = useOrderWrite(order, {
    send: async (note: string) => {
      await addNote(order.orderId, note);
      setText((typed) => leftAfterSending(typed, note));
    },
    done: 'Note saved (workers only).',
  });
  return (
    <Card>
      <Section title="Internal notes (workers only)">
        <SendForm
          of={save}
          label="Save note"
          ready={text.trim() !== ''}
          onSend={() => save.run(text)}
        >
          <TextInput label="Add a note" value={text} onChangeText={setText} />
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
