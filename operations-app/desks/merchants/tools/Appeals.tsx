import { Button } from '@vemora/ui';
import {
  type ApplicationAppeal,
  decideApplicationAppeal,
} from '../../../api/merchants/merchantTools';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useRead } from '../../../desk-kit/read/useRead';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { applicationAppeals } from '../queries';
import { useAct } from '../useAct';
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
export const Appeals = () => (
  <RequestList
    title="Application appeals"
    of={useRead(applicationAppeals)}
    what="appeals"
    idOf={({ attempt_id }) => attempt_id}
    nameOf={({ lead }) => lead.detail}
  >
    {(appeal) => <Appeal of={appeal} />}
  </RequestList>
);

function Appeal({
  of: { attempt_id: id, lead, reason_code, appeal_text },
}: {
  of: ApplicationAppeal;
}) {
  const act = useAct({
    restsOn: asSeen(applicationAppeals, (appeals) =>
      appeals.find(({ attempt_id }) => attempt_id === id),
    ),
  });
  return (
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
            })
          }
        >
          {label}
        </Button>
      ))}
    />
  );
}
