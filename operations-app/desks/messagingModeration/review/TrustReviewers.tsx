import {
  Button,
  Card,
  errorMessage,
  formatDateTime,
  InlineAlert,
  Section,
  Select,
  TextInput,
} from '@vemora/ui';
import {
  grantTrustRole,
  revokeTrustRole,
  type TrustGrant,
  type TrustRole,
} from '../../../api/messagingModeration/commerceProtection';
import { useAuth } from '../../../core/AuthProvider';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { codeLabels, joined } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { trustGrants } from '../queries';

const ROLES: readonly { value: TrustRole; label: string }[] = [
  { value: 'MESSAGING_REVIEWER', label: 'Messaging reviewer' },
  { value: 'CONTENT_REVIEWER', label: 'Content reviewer (product videos)' },
  { value: 'SENIOR_TRUST_REVIEWER', label: 'Senior Trust reviewer' },
];

const roleOf = codeLabels(
  { SENIOR_TRUST_REVIEWER: 'Senior', CONTENT_REVIEWER: 'Content (videos)' },
  () => 'Reviewer',
);

const isLastSenior = (grants: readonly TrustGrant[], { role }: TrustGrant): boolean =>
  role === 'SENIOR_TRUST_REVIEWER' && grants.filter((one) => one.role === role).length === 1;

export function TrustReviewers() {
  const read = useRead(trustGrants);
  const form = useForm(
    { operatorId: '', role: 'MESSAGING_REVIEWER' as TrustRole, reason: '' },
    { kinds: { operatorId: needed() }, once: ['reason'] },
  );
  const grant = useWrite({
    form,
    send: () => grantTrustRole(form.toSend('operatorId'), form.values.role, form.toSend('reason')),
    done: 'The role is granted.',
    refresh: ['trust-grants'],
  });
  return (
    <Card>
      <Section title="Trust reviewers">
        {read.isError ? (
          // Most workers may not see them, which is no fault.
          <InlineAlert
            action={{
              label: 'Try again',
              loading: read.isFetching,
              onPress: () => void read.refetch(),
            }}
          >
            {errorMessage(read.error)}
          </InlineAlert>
        ) : (
          <DeskRead of={read} compact>
            {(grants) => (
              <RecordList
                of={grants}
                rowKey="grant_id"
                empty={{ title: 'No trust reviewers.' }}
                nameOf={({ operator_id }) => operator_id}
              >
                {(one) => <Reviewer grant={one} isLastSenior={isLastSenior(grants, one)} />}
              </RecordList>
            )}
          </DeskRead>
        )}
        <SendForm of={grant} label="Grant role" variant="secondary">
          <TextInput
            label="Operator id"
            autoCapitalize="none"
            autoCorrect={false}
            {...form.field('operatorId')}
          />
          <Select label="Role" options={ROLES} {...form.choice('role')} />
          <TextInput label="Reason (recorded)" {...form.field('reason')} />
        </SendForm>
      </Section>
    </Card>
  );
}

/** Each with a write of their own, so that several can be revoked one after another. */
function Reviewer({ grant, isLastSenior }: { grant: TrustGrant; isLastSenior: boolean }) {
  const { grant_id, operator_id, role, granted_at } = grant;
  const { session } = useAuth();
  const warnings = [
    operator_id === session?.operatorId && 'This is your own role. You lose it at once.',
    isLastSenior && 'No other worker is a Senior Trust reviewer.',
  ].filter(Boolean);
  const revoke = useConfirmedWrite({
    send: () => revokeTrustRole(grant_id),
    done: 'The role is revoked.',
    refresh: ['trust-grants'],
  });
  return (
    <ListEntry>
      <RecordLine
        title={joined(operator_id, roleOf(role), `since ${formatDateTime(granted_at)}`)}
        actions={
          <Button
            variant="secondary"
            size="sm"
            disabled={revoke.busy}
            onPress={() => (warnings.length ? revoke.open() : revoke.run())}
          >
            Revoke
          </Button>
        }
      />
      <Outcome of={revoke} />
      <DecisionDialog
        of={revoke}
        words={{
          title: `Revoke the role of ${operator_id}?`,
          body: warnings.join(' '),
          confirmLabel: 'Revoke role',
          confirmVariant: 'danger',
        }}
      />
    </ListEntry>
  );
}
