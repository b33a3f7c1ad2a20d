import { Button } from '@vemora/ui';
import type { RecordsWork } from './useCustomerWork';

interface Props {
  of: RecordsWork;
  recordId: string;
  children: string;
}

/** Opens the review of one record and closes any other. */
export function ReviewButton({ of: { queue, busy }, recordId, children }: Props) {
  const open = queue.selected === recordId;
  return (
    <Button
      variant="secondary"
      size="sm"
      disabled={busy}
      onPress={() => (open ? queue.close() : queue.select(recordId))}
    >
      {open ? 'Close' : children}
    </Button>
  );
}
