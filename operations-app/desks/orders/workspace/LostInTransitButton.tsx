import { Button, Row, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { recordLostInTransit } from '../../../api/orders/lostParcels';
import { needed } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { orDash } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { orderWorkspace } from '../shared/orderWorkspaceRead';

interface Props {
  orderId: string;
  orderLineId: string;
  /** False where the parcel can't get lost; what was recorded before stays readable. */
  offered: boolean;
}

/** Records that a parcel was lost after pickup, for which the merchant is paid. */
export function LostInTransitButton({ orderId, orderLineId, offered }: Props) {
  const [open, setOpen] = useState(false);
  const form = useForm(
    { reason: '' },
    { of: orderLineId, kinds: { reason: needed() }, once: true },
  );
  const record = useWrite({
    form,
    // It may have been found, or delivered.
    restsOn: asSeen(orderWorkspace(orderId), ({ lines }) => {
      const line = lines.find(({ order_line_id }) => order_line_id === orderLineId);
      return { parcel: line?.parcel?.state };
    }),
    send: (_, { still }) => recordLostInTransit(orderLineId, form.toSend('reason'), still),
    done: ({ merchant_paid, note }) =>
      `Recorded. Merchant paid UGX ${orDash(merchant_paid)}. ${note ?? ''}`,
    failed: messageOr('That did not work.'),
    // It touches the order, its money and everybody's reports.
    refresh: () => true,
  });

  if (!offered) return <Outcome of={record} />;
  return (
    <Stack gap={2}>
      {open && (
        <TextInput
          label="What was confirmed (where and when it was lost)"
          {...form.field('reason')}
        />
      )}
      <Row wrap gap={2}>
        {open ? (
          <>
            <Button
              variant="danger"
              size="sm"
              disabled={!form.complete || record.busy}
              onPress={async () => {
                if (await record.run()) setOpen(false);
              }}
            >
              Record lost in transit
            </Button>
            <Button variant="secondary" size="sm" onPress={() => setOpen(false)}>
              Cancel
            </Button>
          </>
        ) : (
          <Button variant="secondary" size="sm" onPress={() => setOpen(true)}>
            Parcel lost after pickup…
          </Button>
        )}
        <Outcome of={record} />
      </Row>
    </Stack>
  );
}
