import type { FulfilmentQueueRow } from '../../../api/fulfilment/fulfilment';
import { joined } from '../../../desk-kit/words';
import { dueWords } from '../dueWords';
import { stageLabel } from '../stages';

type Row = FulfilmentQueueRow;

function partWords({ merchant, stage, parcel }: Row['parts'][number]): string {
  const rider = parcel?.rider;
  return `${merchant.name}: ${stageLabel(stage)}${rider ? ` (${rider.name || 'rider'})` : ''}`;
}

/** Whose order it is, and where each merchant's part of it stands. */
export const partsLine = ({ customer, parts }: Row): string =>
  joined(customer || 'Customer', ...parts.map(partWords));

/**
 * Who looks after the order, and what is due next.
 * @param now When the queue was read; deadlines count from then.
 */
export function officerLine({ officer, next_deadline: next }: Row, now: number): string {
  const who = officer?.me ? 'you' : officer?.name || 'assigned';
  return joined(
    officer ? `Officer: ${who}` : 'No officer',
    next && `${next.label} ${dueWords(next.at, now)}`,
  );
}

/** The most important problem, with how many there are besides. */
export function problemLine({ exceptions: [first], exception_count }: Row): string | undefined {
  const others = exception_count > 1 ? ` (+${exception_count - 1} more)` : '';
  return first && `${first.title}${others} → ${first.next_action}`;
}
