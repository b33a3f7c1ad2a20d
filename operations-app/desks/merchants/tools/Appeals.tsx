import { useQuery } from '@tanstack/react-query';
import { Button } from '@vemora/ui';
import { decideApplicationAppeal } from '../../../api/merchants/merchantTools';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { applicationAppeals } from '../queries';
import { useAct } from '../useAct';
import { RequestList } from './RequestList';

const DECISIONS = [
  { decision: 'REOPENED', label: 'Reopen review', variant: 'primary' },
  { decision: 'UPHELD', label: 'Uphold rejection', variant: 'danger' },
] as const;

/** Merchants who don't accept that their application was rejected. */
export function Appeals() {
  const act = useAct();
  return (
    <RequestList
      title="Application appeals"
      of={useQuery(applicationAppeals)}
      what="appeals"
      idOf={({ attempt_id }) => attempt_id}
      outcome={act}
    >
      {({ lead, reason_code, appeal_text }) => (
        <RecordLine
          title={`${lead.detail} · ${reason_code}`}
          lines={[appeal_text]}
          actions={DECISIONS.map(({ decision, label, variant }) => (
            <Button
              key={decision}
              variant={variant}
              size="sm"
              disabled={act.pending}
              onPress={() => act.run(() => decideApplicationAppeal(lead.lead_id, decision))}
            >
              {label}
            </Button>
          ))}
        />
      )}
    </RequestList>
  );
}
