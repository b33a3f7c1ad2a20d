import { Card, errorMessage, Section, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** A line of an answer; a remark is muted. */
export type AnswerLine = string | { remark: string };

interface Props<Answer> {
  title: string;
  idLabel: string;
  label: string;
  read: (id: string) => Promise<Answer>;
  linesOf: (answer: Answer) => readonly AnswerLine[];
}

/** Asks for something by its id, anew with every press. */
export function LookUp<Answer>({ title, idLabel, label, read, linesOf }: Props<Answer>) {
  const form = useForm({ id: '' });
  const [found, setFound] = useState<{ id: string; lines: readonly AnswerLine[] }>();
  const look = useWrite({
    send: async (id: string) => linesOf(await read(id)),
    done: null,
    // It only reads: nothing can have gone through.
    failed: (error) => errorMessage(error, 'Failed'),
  });
  const id = form.read('id');
  // An answer never stands under another id, also not one that comes late.
  const lines = found && found.id === id ? found.lines : [];
  const press = async () => {
    if (!id) return;
    setFound(undefined);
    const ended = await look.run(id);
    if (ended) setFound({ id, lines: ended.answer });
  };
  return (
    <Card>
      <Section title={title}>
        <SendForm of={look} label={label} ready={!!id} onSend={press}>
          <TextInput label={idLabel} autoCapitalize="none" {...form.field('id')} />
        </SendForm>
        {lines.map((line, place) => {
          const remark = typeof line === 'object';
          return (
            <ThemedText
              // biome-ignore lint/suspicious/noArrayIndexKey: the lines of one answer never move.
              key={place}
              variant="bodySmall"
              tone={remark ? 'muted' : undefined}
              selectable
            >
              {remark ? line.remark : line}
            </ThemedText>
          );
        })}
      </Section>
    </Card>
  );
}
