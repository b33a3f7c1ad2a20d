import {
  Button,
  Card,
  formatDateTime,
  Row,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  grantOperationsAdmin,
  type OperationsAdmins,
  revokeOperationsAdmin,
} from '../../api/settings/operationsAdmins';
import { DecisionDialog, type DecisionWords } from '../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../desk-kit/decide/ReasonField';
import { useDecision } from '../../desk-kit/decide/useDecision';
import { useReason } from '../../desk-kit/decide/useReason';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { orDash } from '../../desk-kit/words';
import { operationsAdmins } from './queries';
import { refusalOf } from './refusalOf';

/** Somebody becomes an administrator, or a grant ends. */
type Change = { reason: string } & ({ operatorId: string } | { grantId: string; name: string });

/** Who administers the platform, and changes to that. */
export function Access() {
  const admins = useRead(operationsAdmins);
  const [operatorId, setOperatorId] = useState('');
  const reason = useReason(3);
  const change = useDecision({
    form: reason,
    read: operationsAdmins,
    see: ({ admins: now }, to: Change) => ({
      administrator: now.some((one) =>
        'grantId' in to ? one.grant_id === to.grantId : one.operator_id === to.operatorId,
      ),
    }),
    send: ({ choice: to }) =>
      'grantId' in to
        ? revokeOperationsAdmin(to.grantId, to.reason)
        : grantOperationsAdmin(to.operatorId, to.reason),
    done: (_answer, { choice: to }) =>
      'grantId' in to ? 'Administrator access revoked.' : 'Administrator access granted.',
    failed: 'The change failed.',
    refresh: ['operations-admins'],
    of: ({ choice: to }) =>
      'grantId' in to
        ? { id: to.grantId, name: to.name }
        : { id: to.operatorId, name: to.operatorId },
  });

  const mayChange = reason.enough && !change.busy;
  const mayGrant = mayChange && operatorId.trim() !== '';
  const grant = () => change.open({ operatorId: operatorId.trim(), reason: reason.trimmed });

  return (
    <Stack>
      <DeskRead
        of={admins}
        refusal={refusalOf(admins.error, 'Only Operations administrators can manage access.')}
        compact
        skeletonRows={0}
      >
        {(answer) => (
          <>
            <CurrentAdmins
              admins={answer.admins}
              mayRevoke={mayChange}
              onRevoke={(grantId, name) => change.open({ grantId, name, reason: reason.trimmed })}
            />
            <Card>
              <Stack gap={3}>
                <ThemedText variant="heading">Grant administrator access</ThemedText>
                <ThemedText tone="muted">
                  The account must be a verified Vemora account. You cannot grant access without a
                  reason and confirmation. Trust reviewer roles are granted under Messaging
                  Moderation.
                </ThemedText>
                <SendOnEnter onSend={mayGrant ? grant : undefined}>
                  <TextInput
                    label="Operator id"
                    value={operatorId}
                    onChangeText={setOperatorId}
                    autoCapitalize="none"
                    autoCorrect={false}
                  />
                  <ReasonField of={reason} label="Reason (required, recorded)" />
                </SendOnEnter>
                <Button disabled={!mayGrant} onPress={grant}>
                  Grant administrator
                </Button>
              </Stack>
            </Card>
            <History history={answer.history} />
          </>
        )}
      </DeskRead>
      <Outcome of={change} />
      <DecisionDialog of={change} words={confirmationOf} />
    </Stack>
  );
}

const confirmationOf = (change: Change): DecisionWords =>
  'grantId' in change
    ? {
        title: `Revoke ${change.name}?`,
        body: `Revoke administrator access from ${change.name}. Reason: ${change.reason}`,
        confirmVariant: 'danger',
      }
    : {
        title: 'Grant administrator access?',
        body: `Grant administrator access to ${change.operatorId}. Reason: ${change.reason}`,
        confirmVariant: 'primary',
      };

interface CurrentAdminsProps {
  admins: OperationsAdmins['admins'];
  mayRevoke: boolean;
  onRevoke: (grantId: string, name: string) => void;
}

function CurrentAdmins({ admins, mayRevoke, onRevoke }: CurrentAdminsProps) {
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">Operations administrators</ThemedText>
        {admins.map(({ grant_id, operator_id, operator_name, granted_at, granted_by }) => {
          const name = operator_name || operator_id;
          return (
            <Row key={grant_id} wrap gap={2}>
              <ThemedText style={styles.grant}>
                {`${name} · since ${formatDateTime(granted_at)} · by ${orDash(granted_by)}`}
              </ThemedText>
              <Button
                variant="danger"
                size="sm"
                accessibilityLabel={`Revoke ${name}`}
                disabled={!mayRevoke}
                onPress={() => onRevoke(grant_id, name)}
              >
                Revoke
              </Button>
            </Row>
          );
        })}
      </Stack>
    </Card>
  );
}

function History({ history }: { history: OperationsAdmins['history'] }) {
  return (
    <Card>
      <Stack gap={2}>
        <ThemedText variant="heading">History (kept)</ThemedText>
        <RecordList plain of={history} rowKey="grant_id" empty="No changes yet.">
          {(grant) => (
            <ThemedText variant="bodySmall" tone="muted">
              {`${grant.operator_id}: granted ${formatDateTime(grant.granted_at)} by ${orDash(grant.granted_by)}`}
              {grant.revoked_at &&
                ` · revoked ${formatDateTime(grant.revoked_at)} by ${orDash(grant.revoked_by)}`}
            </ThemedText>
          )}
        </RecordList>
      </Stack>
    </Card>
  );
}

const styles = StyleSheet.create({
  grant: { flexGrow: 1, flexShrink: 1, minWidth: 0, flexBasis: 220 },
});
