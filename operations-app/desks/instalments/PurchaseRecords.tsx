import { ChoiceButtons, formatDateTime } from '@vemora/ui';
import type { InstalmentDetail, InstalmentRecord } from '../../api/instalments/instalments';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { CursorPages } from '../../desk-kit/read/CursorPages';
import { INSTALMENT_SECTIONS, instalmentWord, shillings } from './instalmentWords';

interface Props {
  detail: InstalmentDetail;
  section: string;
  after?: string;
  show: (section: string, after?: string) => void;
}

/** The money and stock records of a purchase, a section at a time. */
export const PurchaseRecords = ({ detail: { records, next }, section, after, show }: Props) => (
  <>
    <ChoiceButtons
      label="Records"
      options={INSTALMENT_SECTIONS}
      value={section}
      onValueChange={(chosen) => (chosen !== section || after) && show(chosen)}
    />
    <RecordList of={records} rowKey="id" empty={{ icon: 'receipt', title: 'Nothing here yet.' }}>
      {(record) => (
        <ListEntry>
          <RecordLine
            title={`${instalmentWord(record.label)} · ${instalmentWord(record.state)}`}
            // One text: its note and its reason may say the same.
            lines={[recordLines(record).filter(Boolean).join('\n')]}
          />
        </ListEntry>
      )}
    </RecordList>
    <CursorPages
      after={after}
      next={next}
      more="More records"
      goTo={(start) => show(section, start)}
    />
  </>
);

const recordLines = ({ amount, fee, quantity, refundState, ...record }: InstalmentRecord) => [
  amount && shillings(amount),
  fee && `Fee: ${shillings(fee)}`,
  typeof quantity === 'number' && `Quantity: ${quantity}`,
  formatDateTime(record.date),
  record.note && instalmentWord(record.note),
  record.reason && instalmentWord(record.reason),
  record.receiptId && `Receipt: ${record.receiptId}`,
  record.actorId && `Staff/account reference: ${record.actorId}`,
  refundState && `Refund: ${instalmentWord(refundState)}`,
  `Reference: ${record.id}`,
];
