import { Button, Row, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { recordLostInTransit } from '../../../api/orders/lostParcels';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';

interface Props {
  orderLineId: string;
  /** False once the parcel can't get lost; what was recorded before stays readable. */
  offered?: boolean;
}

/** Records that a parcel was lost after pickup, for which the merchant is paid. */
export function LostInTransitButton({ orderLineId, offered = true }: Props) {
  const [open, setOpen] = useState(false);
  const [confirmed, setConfirmed] = useState('');
  const record = useWrite({
    send: () => recordLostInTransit(orderLineId, confirmed.trim()),
    done: ({ merchant_paid, note }) => `Recorded. Merchant paid UGX ${merchant_paid}. ${note}`,
    failed: messageOr('That did not work.'),
    // It touches the order, its money and everybody's reports.
    refresh: () => true,
  });

  if (!offered) return <Outcome of={record} />;
  return (
    <Stack gap={2}>
      {open ? (
        <>
          <TextInput
            label="What was confirmed (where and when it was lost)"
            value={confirmed}
            onChangeText={setConfirmed}
          />
          <Row wrap gap={2}>
            <Button
              variant="danger"
              size="sm"
              disabled={!confirmed.trim() || record.busy}
              onPress={async () => {
                if (!(await record.run())) return;
                setOpen(false);
                setConfirmed('');
              }}
            >
              Record lost in transit
            </Button>
            <Button variant="secondary" size="sm" onPress={() => setOpen(false)}>
              Cancel
            </Button>
          </Row>
        </>
      ) : (
        <Button variant="secondary" size="sm" onPress={() => setOpen(true)}>
          Parcel lost after pickup…
        </Button>
      )}
      <Outcome of={record} />
    </Stack>
  );
}
