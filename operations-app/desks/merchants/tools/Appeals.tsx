import { Button } from '@vemora/ui';
import { decideApplicationAppeal } from '../../../api/merchants/merchantTools';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { applicationAppeals } from '../queries';
import { type Subject, useAct } from '../useAct';
import { RequestList } from './RequestList';

const DECISIONS = [
  {
    decision: 'REOPENED',
    label: 'Reopen review',
    variant: 'primary',
    done: 'the review is open again.',
  },
  {
    decision: 'UPHELD',
    label: 'Uphold rejection',
    variant: 'danger',
    done: 'the rejection stands.',
  },
] as const;

/** Merchants who don't accept that their application was rejected. */
export function Appeals() {
  const act = useAct(
    asSeen(applicationAppeals, (appeals, { id }: Subject) =>
      appeals.find(({ attempt_id }) => attempt_id === id),
    ),
  );
  return (
    <RequestList
      title="Application appeals"
      of={useRead(applicationAppeals)}
      what="appeals"
      idOf={({ attempt_id }) => attempt_id}
      outcome={act}
    >
      {({ attempt_id: id, lead, reason_code, appeal_text }) => (
        <RecordLine
          title={`${lead.detail} · ${reason_code}`}
          lines={[appeal_text]}
          actions={DECISIONS.map(({ decision, label, variant, done }) => (
            <Button
              key={decision}
              variant={variant}
              size="sm"
              disabled={act.pending}
              onPress={() =>
                act.run({
                  id,
                  send: (still) => decideApplicationAppeal(lead.lead_id, decision, still),
                  done: `${lead.detail}: ${done}`,
                })
              }
            >
              {label}
            </Button>
          ))}
        />
      )}
    </RequestList>
  );
}
