import { Button, InlineAlert, Row, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  deferPickup,
  type FulfilmentParcel,
  redispatchNow,
} from '../../../../api/fulfilment/fulfilment';
import { whole } from '../../../../desk-kit/form/kinds';
import { SendForm } from '../../../../desk-kit/form/SendForm';
import { useForm } from '../../../../desk-kit/form/useForm';
import { isLongEnough } from '../../../../desk-kit/typedValues';
import { type OpenOrder, useOrderWrite } from '../useOrderWrite';

interface Props {
  of: FulfilmentParcel;
  order: OpenOrder;
}

/** What can be done when nobody picks a parcel up: give more time, or look for somebody else. */
export function PickupActions({ of: parcel, order }: Props) {
  const { fulfillment_group_id: groupId, pickup_clock } = parcel;
  const timerFrom = pickup_clock?.base_at;
  const [opened, setOpened] = useState<{ form: 'deferral' | 'redispatch'; timerFrom?: string }>();
  const form = useForm(
    { reason: '', nextAction: '', minutes: '10' },
    { kinds: { minutes: whole } },
  );
  const { reason, nextAction } = form.values;
  const defer = useOrderWrite(order, {
    send: () =>
      deferPickup(order.orderId, groupId, { reason, nextAction, minutes: form.read('minutes', 0) }),
    done: 'Pickup updated.',
  });
  const redispatch = useOrderWrite(order, {
    send: () => redispatchNow(order.orderId, groupId, reason),
    done: 'Pickup updated.',
  });

  if (!opened) {
    const open = (which: 'deferral' | 'redispatch') => setOpened({ form: which, timerFrom });
    return (
      <Row wrap gap={2}>
        <Button variant="secondary" size="sm" onPress={() => open('deferral')}>
          Defer pickup
        </Button>
        <Button variant="secondary" size="sm" onPress={() => open('redispatch')}>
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
  // The timer starts again with every delivery partner, and nobody but the one meant may be released.
  const isAnother = opened.timerFrom !== timerFrom;
  return opened.form === 'deferral' ? (
    <SendForm
      of={defer}
      label="Defer"
      ready={form.readable && isLongEnough(reason, 5) && isLongEnough(nextAction, 3)}
      onSend={defer.run}
      beside={cancel}
    >
      <TextInput label="Reason" {...form.field('reason')} />
      <TextInput label="Next action" {...form.field('nextAction')} />
      <TextInput label="New deadline in minutes (1-60)" {...form.field('minutes')} />
    </SendForm>
  ) : (
    <SendForm
      of={redispatch}
      label="Release rider and redispatch"
      ready={!isAnother && isLongEnough(reason, 5)}
      onSend={redispatch.run}
      beside={cancel}
    >
      {isAnother && (
        <InlineAlert tone="alert">
          The pickup has changed since you opened this. Cancel and look again before you release
          anybody.
        </InlineAlert>
      )}
      <TextInput label="Reason" {...form.field('reason')} />
    </SendForm>
  );
}
