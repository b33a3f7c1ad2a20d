import { Card, Section, Select } from '@vemora/ui';
import type { RejectionReason } from '../../../api/applications/applications';
import { type Resubmission, setResubmission } from '../../../api/merchants/merchantTools';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { rejectionReasons } from '../queries';
import { useAct } from '../useAct';

const RESUBMISSIONS: readonly { value: Resubmission; label: string }[] = [
  { value: 'ALLOWED', label: 'Can correct and resubmit' },
  { value: 'APPEAL_REQUIRED', label: 'Can appeal' },
  { value: 'NOT_ALLOWED', label: 'Final' },
];

/** Why applications of merchants are rejected, and what the merchant may do then. */
export const Reasons = () => (
  <Card>
    <Section title="Rejection reasons">
      <DeskRead
        of={useRead(rejectionReasons)}
        compact
        errorTitle="Could not load the rejection reasons."
      >
        {(reasons) => (
          <RecordList of={reasons} rowKey="code" nameOf={({ label }) => label}>
            {(reason) => <Reason of={reason} />}
          </RecordList>
        )}
      </DeskRead>
    </Section>
  </Card>
);

/** Each sends for itself: a choice at one never waits for that at another. */
function Reason({
  of: { code, label, active, customer_message, resubmission },
}: {
  of: RejectionReason;
}) {
  const act = useAct();
  return (
    <ListEntry>
      <RecordLine title={active ? label : `${label} (off)`} lines={[customer_message]} />
      <Select
        label="After this rejection"
        options={RESUBMISSIONS}
        // What is stored: a choice that didn't go through must not look as if it had.
        value={resubmission as Resubmission}
        // One at a time: of two on their way, either could arrive last.
        disabled={act.busy}
        onValueChange={(next) =>
          act.run({ send: () => setResubmission(code, next), done: 'Saved.' })
        }
      />
      <Outcome of={act} />
    </ListEntry>
  );
}
