import { Button } from '@vemora/ui';
import {
  type ApplicationAppeal,
  decideApplicationAppeal,
} from '../../../api/merchants/merchantTools';
import type { StillSo } from '../../../api/request';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useRead } from '../../../desk-kit/read/useRead';
import { idOf } from '../../../desk-kit/typing/recordOf';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { applicationAppeals } from '../queries';
import { type Act, useAct } from '../useAct';
import { RequestList } from './RequestList';

const DECISIONS = [
  {
    decision: 'REOPENED',
    label: 'Reopen review',
    variant: 'primary',
    done: 'The review is open again.',
  },
  {
    decision: 'UPHELD',
    label: 'Uphold rejection',
    variant: 'danger',
    done: 'The rejection stands.',
  },
] as const;

/** Merchants who don't accept that their application was rejected. */
export function Appeals() {
  const act = useAct<StillSo>(
    asSeen(applicationAppeals, (appeals, { of }) =>
      appeals.find(({ attempt_id }) => attempt_id === idOf(of)),
    ),
  );
  return (
    <RequestList
      title="Application appeals"
      of={useRead(applicationAppeals)}
      what="appeals"
      idOf={({ attempt_id }) => attempt_id}
    >
      {(appeal) => <Appeal of={appeal} act={act} />}
    </RequestList>
  );
}

function Appeal({ of: appeal, act }: { of: ApplicationAppeal; act: Act<StillSo> }) {
  const { attempt_id: id, lead, reason_code, appeal_text } = appeal;
  return (
    <>
      <RecordLine
        title={`${lead.detail} · ${reason_code}`}
        lines={[appeal_text]}
        actions={DECISIONS.map(({ decision, label, variant, done }) => (
          <Button
            key={decision}
            variant={variant}
            size="sm"
            disabled={act.busy}
            onPress={() =>
              act.run({
                send: (still) => decideApplicationAppeal(lead.lead_id, decision, still),
                done,
                of: { id, name: lead.detail },
              })
            }
          >
            {label}
          </Button>
        ))}
      />
      <Outcome of={act} about={id} />
    </>
  );
}
