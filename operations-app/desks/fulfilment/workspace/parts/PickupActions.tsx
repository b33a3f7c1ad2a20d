import { Button, Row, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  deferPickup,
  type FulfilmentParcel,
  redispatchNow,
} from '../../../../api/fulfilment/fulfilment';
import { tooShort, whole } from '../../../../desk-kit/form/kinds';
import { SendForm } from '../../../../desk-kit/form/SendForm';
import { useForm } from '../../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../../desk-kit/typedValues';
import { asSeen } from '../../../../desk-kit/write/asSeen';
import { carrierIn, orderWorkspace } from '../../../orders/shared/orderWorkspaceRead';
import { useOrderWrite } from '../useOrderWrite';

interface Props {
  of: FulfilmentParcel;
  orderId: string;
}

/** What can be done when nobody picks a parcel up: give more time, or look for somebody else. */
export function PickupActions({ of: parcel, orderId }: Props) {
  const { fulfillment_group_id: groupId } = parcel;
  const [opened, setOpened] = useState<'deferral' | 'redispatch'>();
  const form = useForm(
    { reason: '', nextAction: '', minutes: '10' },
    { of: groupId, kinds: { minutes: whole }, once: true },
  );
  const { reason, nextAction } = form.values;
  const defer = useOrderWrite({
    form,
    send: () =>
      deferPickup(orderId, groupId, { reason, nextAction, minutes: form.toSend('minutes', 0) }),
    done: 'Pickup updated.',
  });
  const redispatch = useOrderWrite({
    form,
    // Nobody but the delivery partner may be released whom the worker saw when they began.
    restsOn: asSeen(orderWorkspace(orderId), (order) => carrierIn(order, groupId)),
    send: (_, { still }) => redispatchNow(orderId, groupId, reason, still),
    done: 'Pickup updated.',
  });

  if (!opened) {
    return (
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" onPress={() => setOpened('deferral')}>
          Defer pickup
        </Button>
        <Button variant="secondary" size="sm" onPress={() => setOpened('redispatch')}>
          Redispatch now
        </Button>
      </Row>
    );
  }

  const cancel = (
    <Button variant="secondary" size="sm" onPress={() => setOpened(undefined)}>
      Cancel
    </Button>
  );
  const why = <TextInput label="Reason" {...form.field('reason')} error={tooShort(reason, 5)} />;
  return opened === 'deferral' ? (
    <SendForm
      of={defer}
      label="Defer"
      spins
      ready={isLongEnough(reason, 5) && isLongEnough(nextAction, 3)}
      beside={cancel}
    >
      {why}
      <TextInput
        label="Next action"
        {...form.field('nextAction')}
        error={tooShort(nextAction, 3)}
      />
      <TextInput label="New deadline in minutes (1-60)" {...form.field('minutes')} />
    </SendForm>
  ) : (
    <SendForm
      of={redispatch}
      label="Release rider and redispatch"
      spins
      ready={isLongEnough(reason, 5)}
      beside={cancel}
    >
      {why}
    </SendForm>
  );
}
