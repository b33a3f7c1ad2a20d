import { Button, Select, TextInput } from '@vemora/ui';
import {
  ignoreTreasuryStatementLine,
  matchTreasuryStatementLine,
  type StatementLine,
} from '../../../api/treasury/treasuryRecords';
import { tooShort } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { type Form, useForm } from '../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { lastEight } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import type { statementLines } from '../queries';
import { codeOptions } from '../treasuryWords';
import { TREASURY_WRITE } from '../treasuryWrite';

interface Props {
  kind: 'match' | 'ignore';
  line: StatementLine;
  /** The read that shows the line. */
  list: ReturnType<typeof statementLines>;
  /** Of the line. It outlives the action. */
  note: Form<{ note: string }, object>;
  onClose: () => void;
}

const LEAST_NOTE = 3;

/** Ties a statement line to a transfer, or says why it belongs to none. */
export function LineAction({ kind, line, list, note, onClose }: Props) {
  const { line_id, suggested_sweep_ids: suggested } = line;
  const isMatch = kind === 'match';
  const form = useForm({ transferId: suggested?.[0] ?? '' }, { of: line_id, once: true });
  const write = useWrite({
    form: sentTogether(form, note),
    ...TREASURY_WRITE,
    restsOn: asSeen(list, ({ lines }) => {
      const now = lines.find((one) => one.line_id === line_id);
      return now && { match_status: now.match_status, amount: now.amount };
    }),
    send: async (_, { still }) =>
      isMatch
        ? matchTreasuryStatementLine(
            line_id,
            form.toSend('transferId', ''),
            note.toSend('note'),
            still,
          )
        : ignoreTreasuryStatementLine(line_id, note.toSend('note', ''), still),
    done: isMatch ? 'Line matched. Any difference opened a discrepancy.' : 'Line ignored.',
  });

  const send = async () => {
    if (await write.run()) onClose();
  };
  return (
    <SendForm
      of={write}
      label={isMatch ? 'Confirm match' : 'Ignore line'}
      ready={isMatch ? form.has('transferId') : isLongEnough(note.values.note, LEAST_NOTE)}
      onSend={send}
      beside={
        <Button variant="secondary" onPress={onClose}>
          Cancel
        </Button>
      }
    >
      {isMatch &&
        (suggested?.length ? (
          <Select
            label="Transfer"
            options={codeOptions(suggested, lastEight)}
            {...form.choice('transferId')}
          />
        ) : (
          <TextInput label="Transfer id" autoCapitalize="none" {...form.field('transferId')} />
        ))}
      <TextInput
        label={isMatch ? 'Note (optional)' : 'Why ignore this line'}
        {...note.field('note')}
        error={isMatch ? undefined : tooShort(note.values.note, LEAST_NOTE)}
      />
    </SendForm>
  );
}
