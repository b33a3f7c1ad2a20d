import { Badge, Button, Card, formatDateTime, Stack } from '@vemora/ui';
import { useState } from 'react';
import {
  changeTreasuryBeneficiary,
  revealTreasuryBeneficiary,
  type TreasuryBeneficiary,
} from '../../../api/treasury/treasury';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined } from '../../../desk-kit/words';
import { treasuryBeneficiaries } from '../queries';
import { TREASURY_WRITE } from '../treasuryWrite';
import { BeneficiaryForm } from './BeneficiaryForm';
import { seenBeneficiary } from './seenBeneficiary';

interface Props {
  b: TreasuryBeneficiary;
  canManage: boolean;
  countryId: string;
}

type Action = 'show' | 'status';

/** One bank account. Its whole number stands here only while it is asked for. */
export function BeneficiaryCard({ b, canManage, countryId }: Props) {
  const [editing, setEditing] = useState(false);
  const [asked, setAsked] = useState<{ version: string; number: string }>();
  // Another version may have another number.
  const fullNumber = asked?.version === b.version_id ? asked.number : undefined;
  const reason = useReason(5);
  const about = joined(`${b.bank_name} ${b.account_number}`, b.account_holder_name);
  const isActive = b.status === 'ACTIVE';
  const write = useDecision({
    ...TREASURY_WRITE,
    read: treasuryBeneficiaries(countryId),
    see: seenBeneficiary(b.beneficiary_id),
    send: async ({ choice: action }: { choice: Action }, { still }) => {
      if (action === 'show') {
        const { account_number } = await revealTreasuryBeneficiary(
          b.beneficiary_id,
          reason.trimmed,
        );
        setAsked({ version: b.version_id, number: account_number });
        return;
      }
      await changeTreasuryBeneficiary(
        b.beneficiary_id,
        { status: isActive ? 'INACTIVE' : 'ACTIVE', reason: reason.trimmed },
        still,
      );
    },
    done: (_, { choice: action }) =>
      action === 'status'
        ? `The beneficiary is ${isActive ? 'inactive' : 'active'} now.`
        : undefined,
    closes: 'succeeded',
  });
  return (
    <Card>
      <Stack gap={3}>
        <RecordLine
          title={`${b.bank_name} ${fullNumber ?? b.account_number}`}
          mark={
            <Badge tone={isActive ? 'healthy' : 'neutral'}>
              {isActive ? 'Active' : 'Inactive'}
            </Badge>
          }
          lines={[
            joined(
              b.account_holder_name,
              b.ownership_type === 'DIRECTOR' ? 'director account' : 'company account',
              b.bank_code ? `bank code ${b.bank_code}` : 'no bank code',
            ),
            b.designation_note && `Designated because: ${b.designation_note}`,
            joined(`Since ${formatDateTime(b.effective_from)}`, b.reason),
          ]}
          actions={
            canManage &&
            !editing && (
              <>
                <Button variant="secondary" size="sm" onPress={() => setEditing(true)}>
                  Change
                </Button>
                <Button
                  variant={isActive ? 'danger' : 'secondary'}
                  size="sm"
                  disabled={write.busy}
                  onPress={() => write.open('status')}
                >
                  {isActive ? 'Deactivate' : 'Activate'}
                </Button>
                <Button
                  variant="secondary"
                  size="sm"
                  disabled={write.busy}
                  onPress={() => (fullNumber ? setAsked(undefined) : write.open('show'))}
                >
                  {fullNumber ? 'Hide full number' : 'Show full number'}
                </Button>
              </>
            )
          }
        />
        <Outcome of={write} />
        {canManage && editing && (
          <BeneficiaryForm countryId={countryId} editing={b} onDone={() => setEditing(false)} />
        )}
      </Stack>
      <DecisionDialog
        of={write}
        words={(action) =>
          action === 'show'
            ? {
                title: 'Show the full account number?',
                about,
                body: 'This is recorded with your reason.',
                confirmLabel: 'Show',
              }
            : {
                title: `${isActive ? 'Deactivate' : 'Activate'} this beneficiary?`,
                about,
                body: 'Recorded with your reason. An inactive beneficiary cannot receive new transfers.',
              }
        }
        reason={reason}
        reasonLabel="Reason"
      />
    </Card>
  );
}
