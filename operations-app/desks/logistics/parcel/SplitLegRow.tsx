import { Badge, Stack, TextInput } from '@vemora/ui';
import {
  reportSplitLegFailed,
  resolveSplitLeg,
  type SplitLeg,
} from '../../../api/logistics/logistics';
import type { StillSo } from '../../../api/request';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import type { Sending } from '../../../desk-kit/write/useWrite';
import { ActionForm } from '../ActionForm';
import { splitPlan } from '../queries';
import { useLogisticsWrite } from '../useLogisticsWrite';
import { isDone, type LegRepair, legLine, legTitle, reassignment } from './splitRules';

const NOTHING_TYPED: LegRepair = { reason: '', agentId: '', vehicleId: '', evidence: '' };

/** A leg that hasn't failed needs only the first. */
const REPAIR_FIELDS: readonly [name: keyof LegRepair, label: string][] = [
  ['reason', 'Reason (required)'],
  ['agentId', 'Reassign to rider/agent ID'],
  ['vehicleId', 'Reassign to vehicle ID'],
  ['evidence', 'Merchant handover evidence (if the parcel was collected)'],
];

interface Props {
  leg: SplitLeg;
  groupId: string;
}

type Send = (still: StillSo) => Promise<unknown>;

/** One vehicle's part of a parcel, and what helps when it doesn't arrive. */
export function SplitLegRow({ leg, groupId }: Props) {
  const { leg_id: legId, failed, status } = leg;
  const form = useForm(NOTHING_TYPED, { of: { id: legId, name: legTitle(leg) }, once: true });
  const { reason } = form.values;
  const work = useLogisticsWrite({
    form,
    restsOn: asSeen(splitPlan(groupId), ({ legs }) => legs.find(({ leg_id }) => leg_id === legId)),
    send: ({ send }: { send: Send; done: string }, { still }: Sending<StillSo>) => send(still),
    done: (_, { done }) => done,
  });
  const run = (send: Send, done: string) => work.run({ send, done });
  const held = work.busy || !form.has('reason');

  const report = {
    label: 'Mark leg failed',
    variant: 'secondary',
    disabled: held,
    onPress: () =>
      run(
        (still) => reportSplitLegFailed(legId, reason, still),
        'Leg marked failed. Other legs continue.',
      ),
  } as const;
  const resume = {
    label: 'Resume',
    disabled: held,
    onPress: () =>
      run((still) => resolveSplitLeg(legId, { action: 'RESUME', reason }, still), 'Leg updated.'),
  };
  const reassign = {
    label: 'Reassign',
    disabled: held || !form.has('agentId', 'vehicleId'),
    onPress: () =>
      run((still) => resolveSplitLeg(legId, reassignment(form.values), still), 'Leg updated.'),
  };

  return (
    <Stack gap={2}>
      <RecordLine
        title={legTitle(leg)}
        mark={
          <Badge tone={failed ? 'alert' : isDone(leg) ? 'healthy' : 'neutral'}>
            {failed ? 'failed' : lowerCode(status)}
          </Badge>
        }
        lines={[legLine(leg)]}
      />
      {!isDone(leg) && (
        <ActionForm of={work} actions={failed ? [resume, reassign] : [report]}>
          {(failed ? REPAIR_FIELDS : REPAIR_FIELDS.slice(0, 1)).map(([name, label]) => (
            <TextInput key={name} label={label} {...form.field(name)} />
          ))}
        </ActionForm>
      )}
    </Stack>
  );
}
