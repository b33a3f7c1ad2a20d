import { Button, Row, Select, SendOnEnter, TextInput } from '@vemora/ui';
import {
  ignoreTreasuryStatementLine,
  matchTreasuryStatementLine,
  type StatementLine,
} from '../../../api/treasury/treasuryRecords';
import type { Fields } from '../../../desk-kit/form/fields';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { lastEight } from '../../../desk-kit/words';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { codeOptions } from '../treasuryWords';
import { type ReconciliationWrite, useFormWrite } from './useReconciliationWrite';

interface Props {
  kind: 'match' | 'ignore';
  line: StatementLine;
  form: Fields<{ transferId: string; note: string }, object>;
  write: ReconciliationWrite;
  onClose: () => void;
}

const LEAST_NOTE = 3;

/** Ties a statement line to a transfer, or says why it belongs to none. */
export function LineAction({ kind, line, form, write: ofTab, onClose }: Props) {
  const write = useFormWrite(ofTab);
  const { line_id, suggested_sweep_ids: suggested } = line;
  const note = form.read('note');
  const transferId = form.read('transferId', '');
  const isMatch = kind === 'match';
  const ready = isMatch ? transferId !== '' : isLongEnough(form.values.note, LEAST_NOTE);
  const held = !ready || write.busy;

  const send = async () => {
    const sent = await write.run(
      isMatch
        ? {
            send: () => matchTreasuryStatementLine(line_id, transferId, note),
            done: 'Line matched. Any difference opened a discrepancy.',
          }
        : {
            send: () => ignoreTreasuryStatementLine(line_id, note ?? ''),
            done: 'Line ignored.',
          },
    );
    if (!sent) return;
    form.set({ note: '' });
    onClose();
  };
  return (
    <SendOnEnter onSend={held ? undefined : send}>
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
        {...form.field('note')}
      />
      <Row wrap gap={2}>
        <Button disabled={held} onPress={send}>
          {isMatch ? 'Confirm match' : 'Ignore line'}
        </Button>
        <Button variant="secondary" onPress={onClose}>
          Cancel
        </Button>
      </Row>
      <Outcome of={write} />
    </SendOnEnter>
  );
}
