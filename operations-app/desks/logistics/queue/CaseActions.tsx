import { useQuery } from '@tanstack/react-query';
import { Select, TextInput } from '@vemora/ui';
import {
  approveReturnToOrigin,
  type LogisticsCaseRecord,
  resolveLogisticsCase,
} from '../../../api/logistics/logistics';
import { useForm } from '../../../desk-kit/form/useForm';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { Outcome } from '../../../desk-kit/write/Outcome';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { ActionForm } from '../ActionForm';
import { pointsNow } from '../pickupPoints';
import { rerouteStations } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';
import { CASE_ACTIONS, type CaseAction, caseActions } from './caseRules';

const SAME_POINT = { value: '', label: 'Keep current pickup point' };

interface Props {
  c: LogisticsCaseRecord['case'];
  tellAt: OutcomePlace;
}

/** The decisions on a reroute or a return. */
export function CaseActions({ c, tellAt }: Props) {
  const actions = caseActions(c);
  const approves = actions.includes('APPROVE');
  const reroutes = actions.includes('RETRY');
  const stations = useQuery({ ...rerouteStations(c.fulfillment_group_id), enabled: reroutes });
  const points = [SAME_POINT, ...pointsNow(stations)];

  const form = useForm({ reason: '', stationId: SAME_POINT.value, carrierId: '' });
  const { reason, stationId, carrierId } = form.values;
  const decide = useLogisticsWrite({
    send: (action: CaseAction) =>
      action === 'APPROVE'
        ? approveReturnToOrigin(c.case_id, {
            carrierAgentId: carrierId.trim(),
            destinationType: 'MERCHANT',
            destinationId: c.merchant_id ?? '',
            note: reason,
          })
        : resolveLogisticsCase(c.case_id, {
            decision: action,
            reason,
            stationId: stationId || undefined,
          }),
    done: (_, action) => CASE_ACTIONS[action].done,
    tellAt,
  });
  // A point that has filled up meanwhile leaves the choice open, and nothing goes out until it is made.
  const pointStands = points.some(({ value }) => value === stationId);
  const complete = (action: CaseAction) =>
    action === 'APPROVE' ? carrierId.trim() !== '' : pointStands;

  return (
    <>
      <ActionForm
        actions={actions.map((action) => ({
          label: CASE_ACTIONS[action].label,
          variant: CASE_ACTIONS[action].variant,
          disabled: decide.busy || !reason.trim() || !complete(action),
          onPress: () => decide.run(action),
        }))}
      >
        <TextInput
          label={approves ? 'Approval note (required)' : 'Reason (required)'}
          {...form.field('reason')}
        />
        {reroutes && <Select label="Pickup point" options={points} {...form.choice('stationId')} />}
        {approves && <TextInput label="Carrier rider/agent ID" {...form.field('carrierId')} />}
      </ActionForm>
      {reroutes && <FailedReadNotice of={stations} title="Couldn't load PUDO stations" compact />}
      <Outcome of={decide} />
    </>
  );
}
