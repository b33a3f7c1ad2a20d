import { useQuery } from '@tanstack/react-query';
import { Select, TextInput } from '@vemora/ui';
import {
  approveReturnToOrigin,
  type LogisticsCaseRecord,
  resolveLogisticsCase,
} from '../../../api/logistics/logistics';
import { needed } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { ActionForm } from '../ActionForm';
import { pointsNow } from '../pickupPoints';
import { logisticsCase, rerouteStations } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';
import { CASE_ACTIONS, type CaseAction, caseActions } from './caseRules';

const SAME_POINT = { value: '', label: 'Keep current pickup point' };

/** The decisions on a reroute or a return. */
export function CaseActions({ c }: { c: LogisticsCaseRecord['case'] }) {
  const actions = caseActions(c);
  const approves = actions.includes('APPROVE');
  const reroutes = actions.includes('RETRY');
  const stations = useQuery({ ...rerouteStations(c.fulfillment_group_id), enabled: reroutes });
  const points = [SAME_POINT, ...pointsNow(stations)];

  const form = useForm(
    { reason: '', stationId: SAME_POINT.value, carrierId: '' },
    { kinds: { reason: needed() }, of: c.case_id, once: true },
  );
  const { reason, stationId } = form.values;
  const decide = useLogisticsWrite({
    form,
    restsOn: asSeen(logisticsCase(c.case_id), ({ case: now }) => ({
      version: now.version,
      status: now.status,
      seller: now.merchant_id,
    })),
    send: (action: CaseAction, { still }) =>
      action === 'APPROVE'
        ? approveReturnToOrigin(
            c.case_id,
            {
              carrierAgentId: form.toSend('carrierId', ''),
              destinationType: 'MERCHANT',
              destinationId: c.merchant_id ?? '',
              note: reason,
            },
            still,
          )
        : resolveLogisticsCase(
            c.case_id,
            { decision: action, reason, stationId: stationId || undefined },
            still,
          ),
    done: (_, action) => CASE_ACTIONS[action].done,
  });
  // A point that has filled up meanwhile leaves the choice open, and nothing goes out until it is made.
  const pointStands = points.some(({ value }) => value === stationId);
  const complete = (action: CaseAction) =>
    action === 'APPROVE' ? form.has('carrierId') : pointStands;

  return (
    <>
      <ActionForm
        of={decide}
        actions={actions.map((action) => ({
          label: CASE_ACTIONS[action].label,
          variant: CASE_ACTIONS[action].variant,
          disabled: decide.busy || !form.complete || !complete(action),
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
    </>
  );
}
