import { useQueryClient } from '@tanstack/react-query';
import {
  Button,
  type ButtonVariant,
  Card,
  formatDateTime,
  InlineAlert,
  RemoteImage,
  Row,
  Section,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet } from 'react-native';
import {
  decideIdentity,
  type IdentityCheck,
  type IdentityDecision,
  type IdentityOwner,
  startIdentityReview,
} from '../../api/identity/identityReview';
import { resolveApiUrl } from '../../core/client';
import { DecisionDialog } from '../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../desk-kit/decide/ReasonField';
import { useDecision } from '../../desk-kit/decide/useDecision';
import { useReason } from '../../desk-kit/decide/useReason';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { useActionsHeld } from '../../desk-kit/ModuleActions';
import { messageOr } from '../../desk-kit/outcome/failureWords';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { isSettled } from '../../desk-kit/read/isSettled';
import { useRead } from '../../desk-kit/read/useRead';
import { joined } from '../../desk-kit/words';
import { answeredRecord } from '../../desk-kit/write/replaceAnswer';
import { useWrite } from '../../desk-kit/write/useWrite';
import { aboutCheck, identityEvent, identityStatus, isWaiting, ownerWord } from './identityWords';
import { identityCheck } from './queries';

interface Way {
  decision: IdentityDecision;
  button: string;
  /** What is asked before it is sent. */
  confirm: string;
  variant: ButtonVariant;
}

const WAYS: readonly Way[] = [
  { decision: 'APPROVE', button: 'Approve', confirm: 'Approve identity', variant: 'primary' },
  {
    decision: 'MORE_INFORMATION',
    button: 'Ask for new photos',
    confirm: 'Ask for new photos',
    variant: 'secondary',
  },
  { decision: 'REJECT', button: 'Reject', confirm: 'Reject identity', variant: 'danger' },
];

const failed = messageOr('That did not work.');

interface Props {
  who: IdentityOwner;
  checkId: string;
  onBack: () => void;
}

/** One identity: its photos, the decision on them, and what happened before. */
export function IdentityReview({ who, checkId, onBack }: Props) {
  const queries = useQueryClient();
  const record = identityCheck(who, checkId);
  const read = useRead(record);
  const reason = useReason(5, checkId);
  const accessUnknown = useActionsHeld();
  const nameOf = ({ rider, partner }: IdentityCheck) =>
    rider?.name || partner?.name || ownerWord(who);
  const start = useWrite({
    send: () => answeredRecord(queries, record, () => startIdentityReview(who, checkId)),
    done: null,
    failed,
    refresh: ['identity-review-queue'],
  });
  const decide = useDecision({
    form: reason,
    read: record,
    // New photos may have come under the same status.
    see: (check, _: Way & { reason: string }) =>
      isWaiting(check)
        ? {
            status: check.status,
            photos: check.documents.map(({ documentId }) => documentId),
            document: check.documentTypeLabel,
            person: check.rider ?? check.partner,
            submittedAt: check.submittedAt,
            filesDeletedAt: check.filesDeletedAt,
          }
        : undefined,
    send: ({ choice }, { still }) =>
      answeredRecord(queries, record, () =>
        decideIdentity(who, checkId, choice.decision, choice.reason, still),
      ),
    done: `Decision recorded. The ${ownerWord(who)} sees it in their app.`,
    failed,
    refresh: ['identity-review-queue'],
  });
  usePageTitle({ record: read.data && nameOf(read.data) });
  const busy = start.busy || decide.busy;
  const held = busy || accessUnknown;
  return (
    <Stack gap={3}>
      <BackButton disabled={busy} onPress={onBack}>
        Back to the list
      </BackButton>
      <DeskRead of={read} errorTitle="Could not load this identity check.">
        {(check) => (
          <Card>
            <Section title={joined(nameOf(check), identityStatus(check.status))}>
              <ThemedText>{aboutCheck(check)}</ThemedText>
              {check.note && <InlineAlert tone="info">{check.note}</InlineAlert>}
              {check.filesDeletedAt && (
                <ThemedText>
                  {`The photos were deleted on ${formatDateTime(check.filesDeletedAt)} (retention).`}
                </ThemedText>
              )}
              <Photos of={check} />
              {check.decisionReason && (
                <ThemedText>{`Reason recorded: ${check.decisionReason}`}</ThemedText>
              )}
              {check.status === 'PENDING' && (
                <Row>
                  <Button variant="secondary" disabled={held} onPress={() => start.run()}>
                    Start review
                  </Button>
                </Row>
              )}
              {isWaiting(check) && (
                <>
                  <ReasonField
                    of={reason}
                    label={`Reason for the decision (the ${ownerWord(who)} reads it)`}
                  />
                  <Row wrap gap={2}>
                    {WAYS.map((way) => (
                      <Button
                        key={way.decision}
                        variant={way.variant}
                        disabled={held || !isSettled(read) || !reason.enough}
                        onPress={() => decide.open({ ...way, reason: reason.trimmed })}
                      >
                        {way.button}
                      </Button>
                    ))}
                  </Row>
                  <DecisionDialog
                    of={decide}
                    words={({ decision, confirm, reason: why }) => ({
                      title: `${confirm}: ${nameOf(check)}?`,
                      body: `${why}\nThe decision is recorded and shown to the partner.`,
                      confirmLabel: confirm,
                      confirmVariant: decision === 'REJECT' ? 'danger' : 'primary',
                    })}
                  />
                </>
              )}
              <History of={check} />
              <Outcome of={[start, decide]} />
            </Section>
          </Card>
        )}
      </DeskRead>
    </Stack>
  );
}

const Photos = ({ of: { documents } }: { of: IdentityCheck }) => (
  <Row wrap gap={3} align="flex-start">
    {documents.map(({ documentId, label, url }) => (
      <Stack key={documentId} gap={1} style={styles.document}>
        <ThemedText variant="subheading">{label}</ThemedText>
        <RemoteImage
          uri={resolveApiUrl(url)}
          accessible
          accessibilityLabel={label}
          resizeMode="contain"
          style={styles.photo}
        />
      </Stack>
    ))}
  </Row>
);

const History = ({ of: { events } }: { of: IdentityCheck }) => (
  <Stack gap={1}>
    <ThemedText variant="subheading">History</ThemedText>
    {events.map(({ event_id, created_at, action, actor_type, actor_id, note }) => (
      <ThemedText key={event_id} variant="bodySmall">
        {joined(
          formatDateTime(created_at),
          identityEvent(action),
          actor_id ? `${actor_type} ${actor_id}` : actor_type,
          note,
        )}
      </ThemedText>
    ))}
  </Stack>
);

const styles = StyleSheet.create({
  // Side by side where there is room, to be compared.
  document: { flexGrow: 1, flexShrink: 1, flexBasis: 240, maxWidth: 320 },
  photo: { width: '100%', aspectRatio: 4 / 3 },
});
