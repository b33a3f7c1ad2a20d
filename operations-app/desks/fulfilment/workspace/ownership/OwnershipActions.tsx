import { useQuery } from '@tanstack/react-query';
import { Button, Row, Select, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { reassignOrder, shiftHandover } from '../../../../api/fulfilment/fulfilment';
import { tooShort } from '../../../../desk-kit/form/kinds';
import { SendForm } from '../../../../desk-kit/form/SendForm';
import { useForm } from '../../../../desk-kit/form/useForm';
import { FailedReadNotice } from '../../../../desk-kit/read/FailedReadNotice';
import { isLongEnough } from '../../../../desk-kit/typedValues';
import { useWorkerModules } from '../../../../desk-kit/workspaceAccess';
import { asSeen } from '../../../../desk-kit/write/asSeen';
import { fulfilmentWorkspace, officersFor } from '../../queries';
import { useOrderWrite } from '../useOrderWrite';

const NOTHING_TYPED = {
  toOperatorId: '',
  unresolvedIssues: '',
  contactsAttempted: '',
  decisions: '',
  deadlines: '',
  nextAction: '',
};

interface Props {
  orderId: string;
  /** The worker looks after the order, and doesn't only supervise those who do. */
  isOwner: boolean;
}

/** Gives the order to another officer: at the end of a shift with all that they must know, or at once. */
export function OwnershipActions({ orderId, isOwner }: Props) {
  const supervises = useWorkerModules().has('WORKERS');
  const mayHandOver = isOwner || supervises;
  const [opened, setOpened] = useState<'handover' | 'reassignment'>();
  // One for both: what comes next is also why somebody else gets the order.
  const form = useForm(NOTHING_TYPED, { of: orderId, once: true, stays: ['toOperatorId'] });
  const { toOperatorId, unresolvedIssues, nextAction } = form.values;
  const officers = useQuery({ ...officersFor(orderId), enabled: opened !== undefined });
  // What was typed speaks of the officer who had the order then.
  const restsOn = asSeen(fulfilmentWorkspace(orderId), ({ fulfilment: { ownership } }) => ({
    officer: ownership.owner?.name,
    owned_at: ownership.owner?.since,
  }));
  const handOver = useOrderWrite({
    form,
    restsOn,
    send: () => shiftHandover(orderId, form.values),
    done: 'Done.',
  });
  const reassign = useOrderWrite({
    form,
    restsOn,
    send: () => reassignOrder(orderId, { toOperatorId, reason: nextAction }),
    done: 'Done.',
  });

  if (!opened) {
    return (
      <Row wrap gap={2}>
        {mayHandOver && (
          <Button variant="secondary" onPress={() => setOpened('handover')}>
            Shift handover
          </Button>
        )}
        {supervises && (
          <Button variant="secondary" onPress={() => setOpened('reassignment')}>
            Reassign
          </Button>
        )}
      </Row>
    );
  }

  const choice = (
    <>
      <FailedReadNotice of={officers} title="Couldn't load the officers" />
      <Select
        label="To officer"
        options={[
          { value: '', label: 'Choose…' },
          ...(officers.data ?? []).map(({ operator_id, name, taking_orders }) => ({
            value: operator_id,
            label: taking_orders ? name : `${name} (off duty)`,
          })),
        ]}
        {...form.choice('toOperatorId')}
      />
    </>
  );
  // Whoever left the list meanwhile no longer shows as chosen.
  const isChosen = officers.data?.some(({ operator_id }) => operator_id === toOperatorId) ?? false;
  const cancel = (
    <Button variant="secondary" onPress={() => setOpened(undefined)}>
      Cancel
    </Button>
  );
  return opened === 'handover' ? (
    <SendForm
      of={handOver}
      label="Hand over"
      spins
      ready={
        isChosen && mayHandOver && isLongEnough(unresolvedIssues, 3) && isLongEnough(nextAction, 3)
      }
      beside={cancel}
    >
      {choice}
      <TextInput
        label="Unresolved issues (write 'none' if none)"
        {...form.field('unresolvedIssues')}
        error={tooShort(unresolvedIssues, 3)}
      />
      <TextInput label="Contacts attempted" {...form.field('contactsAttempted')} />
      <TextInput label="Decisions made" {...form.field('decisions')} />
      <TextInput label="Deadlines" {...form.field('deadlines')} />
      <TextInput
        label="Next action for the new officer"
        {...form.field('nextAction')}
        error={tooShort(nextAction, 3)}
      />
    </SendForm>
  ) : (
    <SendForm
      of={reassign}
      label="Reassign"
      spins
      ready={isChosen && supervises && isLongEnough(nextAction, 5)}
      beside={cancel}
    >
      {choice}
      <TextInput label="Reason" {...form.field('nextAction')} error={tooShort(nextAction, 5)} />
    </SendForm>
  );
}
