import { Badge, Button, Card, formatDateTime, Stack } from '@vemora/ui';
import { useState } from 'react';
import {
  changeTreasuryBeneficiary,
  revealTreasuryBeneficiary,
  type TreasuryBeneficiary,
} from '../../../api/treasury/treasury';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { useReason } from '../../../desk-kit/decide/useReason';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined } from '../../../desk-kit/words';
import { Outcome } from '../../../desk-kit/write/Outcome';
import type { OutcomePlace } from '../../../desk-kit/write/useWrite';
import { TREASURY_WRITE } from '../treasuryWrite';
import { BeneficiaryForm } from './BeneficiaryForm';

interface Props {
  b: TreasuryBeneficiary;
  canManage: boolean;
  countryId: string;
  keepAt: OutcomePlace;
}

type Action = 'show' | 'status';

/** One bank account. Its whole number stands here only while it is asked for. */
export function BeneficiaryCard({ b, canManage, countryId, keepAt }: Props) {
  const [editing, setEditing] = useState(false);
  const [fullNumber, setFullNumber] = useState<string>();
  const reason = useReason(5);
  const isActive = b.status === 'ACTIVE';
  const write = useConfirmedWrite({
    ...TREASURY_WRITE,
    send: async (action: Action) => {
      if (action === 'show') {
        const { account_number } = await revealTreasuryBeneficiary(
          b.beneficiary_id,
          reason.trimmed,
        );
        setFullNumber(account_number);
        return;
      }
      await changeTreasuryBeneficiary(b.beneficiary_id, {
        status: isActive ? 'INACTIVE' : 'ACTIVE',
        reason: reason.trimmed,
      });
    },
    closes: 'succeeded',
    keepAt,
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
                  onPress={() => (fullNumber ? setFullNumber(undefined) : write.open('show'))}
                >
                  {fullNumber ? 'Hide full number' : 'Show full number'}
                </Button>
              </>
            )
          }
        />
        <Outcome of={write} />
        {canManage && editing && (
          <BeneficiaryForm
            countryId={countryId}
            editing={b}
            keepAt={keepAt}
            onDone={() => setEditing(false)}
          />
        )}
      </Stack>
      <DecisionDialog
        of={write}
        words={(action) =>
          action === 'show'
            ? {
                title: 'Show the full account number?',
                body: 'This is recorded with your reason.',
                confirmLabel: 'Show',
              }
            : {
                title: `${isActive ? 'Deactivate' : 'Activate'} this beneficiary?`,
                body: 'Recorded with your reason. An inactive beneficiary cannot receive new transfers.',
              }
        }
        reason={reason}
        reasonLabel="Reason"
        onDone={reason.clear}
      />
    </Card>
  );
}
