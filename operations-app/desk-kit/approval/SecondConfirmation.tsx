import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Button,
  ConfirmDialog,
  formatDateTime,
  InlineAlert,
  Row,
  SendOnEnter,
  Stack,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import type { SecondConfirmationRequest } from '../../api/secondConfirmation';
import { getWorkforceMe } from '../../api/workers/workforce';
import { useAuth } from '../../core/AuthProvider';
import { Outcome } from '../outcome/Outcome';
import type { WriteOutcome } from '../outcome/outcome';
import { orDash } from '../words';
import { decisionRole, sameReview } from './approvalRules';
import { detailLines, historyLine } from './requestWords';

interface Props {
  /** The open request. */
  pending?: SecondConfirmationRequest | null;
  history?: readonly SecondConfirmationRequest[];
  /** What was requested: the panel's title. */
  what: string;
  /** What happens once confirmed. */
  effect: string;
  confirmLabel?: string;
  /** Who must confirm. */
  secondRole?: string;
  onConfirm: (approvalId: string) => void;
  /** Also withdraws a request of the worker's own. */
  onReject: (note: string, approvalId: string) => void;
  /** The host's decision call is running. */
  busy?: boolean;
  /** The host's last decision call, where it was refused. */
  refused?: WriteOutcome;
  /** Only country authority may confirm. */
  countryOnly?: boolean;
  /** The host's read of the record has no error and isn't running. */
  fresh?: boolean;
  /** That read is only being repeated: the buttons wait for it, but stay in sight. */
  reading?: boolean;
  testID?: string;
}

/** A write that waits for a second worker, step by step, with what this worker may do about it. */
export function SecondConfirmation({
  pending,
  history = [],
  testID = 'second-confirmation',
  ...panel
}: Props) {
  const decided = history.filter(({ status }) => status !== 'PENDING');
  if (!pending && !decided.length) return null;
  return (
    <Stack gap={3} testID={testID}>
      {pending && <OpenRequest {...panel} pending={pending} />}
      {decided.length > 0 && (
        <Stack gap={1}>
          <ThemedText variant="subheading">Confirmation history</ThemedText>
          {decided.map((request) => (
            <ThemedText key={request.approval_id} variant="bodySmall" tone="muted">
              {historyLine(request)}
            </ThemedText>
          ))}
        </Stack>
      )}
    </Stack>
  );
}

function RequestSteps({
  pending: { initiated_by, initiated_at, reason, details },
  what,
  effect,
  secondRole = 'a different worker with the same module',
}: Pick<Props, 'what' | 'effect' | 'secondRole'> & { pending: SecondConfirmationRequest }) {
  const lines = [
    `Step 1, requested by ${orDash(initiated_by)} on ${formatDateTime(initiated_at)}. Reason: ${orDash(reason)}`,
    ...detailLines(details),
    `Step 2, second confirmation: needed from ${secondRole}. Step 3: ${effect}`,
  ];
  return (
    <>
      <Row wrap gap={2}>
        <ThemedText variant="subheading">{what}</ThemedText>
        <Badge tone="alert">Requested · not done yet</Badge>
      </Row>
      {lines.map((line) => (
        <ThemedText key={line} variant="bodySmall">
          {line}
        </ThemedText>
      ))}
    </>
  );
}

declare global {
  interface ReadFamilies {
    'approval-identity': true;
  }
}

/** Every request is judged on the worker's access as it is now. */
function useOwnAccess(approvalId: string) {
  const { session } = useAuth();
  const operatorId = session?.operatorId;
  const read = useQuery({
    queryKey: ['approval-identity', operatorId, approvalId],
    queryFn: getWorkforceMe,
    enabled: session?.actorType === 'OPERATOR',
    staleTime: 0,
  });
  const { data, isError, fetchStatus, refetch } = read;
  return {
    profile: !isError && data?.operatorId === operatorId ? data : undefined,
    checked: fetchStatus === 'idle',
    waits: fetchStatus === 'paused',
    isError,
    checkAgain: () => void refetch(),
  };
}

interface Decision {
  approvalId: string;
  action: 'confirm' | 'reject';
  reason: string;
}

const LEAST_REASON = 5;

function OpenRequest({
  pending,
  what,
  effect,
  confirmLabel = 'Give second confirmation',
  secondRole,
  onConfirm,
  onReject,
  busy = false,
  refused,
  countryOnly = false,
  fresh = true,
  reading = false,
}: Omit<Props, 'history' | 'testID'> & { pending: SecondConfirmationRequest }) {
  const { approval_id: approvalId } = pending;
  const access = useOwnAccess(approvalId);
  const [chosen, setChosen] = useState<Decision>();
  const [draft, setDraft] = useState<{ approvalId: string; reason: string }>();

  // While a read is repeated nobody can decide, but a dialog that is open needn't vanish for it.
  const lastRole = decisionRole(pending, access.profile, countryOnly);
  const role = (fresh || reading) && !access.waits ? lastRole : 'none';
  const offered = role !== 'none';
  const hasButtons = offered && access.checked;
  const mayDecide = hasButtons && fresh;
  const held = busy || !mayDecide;
  const closing = lastRole === 'withdraw' ? 'Withdraw' : 'Reject';

  const rejecting = chosen?.action === 'reject';
  const open =
    sameReview(chosen?.approvalId, pending) &&
    (rejecting ? lastRole !== 'none' : lastRole === 'confirm');
  const reason = draft?.approvalId === approvalId ? draft.reason : undefined;
  const writeReason = (text: string) => setDraft({ approvalId, reason: text });
  const why = reason?.trim() ?? '';
  const mayReview = !held && why.length >= LEAST_REASON;
  const review = () => setChosen({ approvalId, action: 'reject', reason: why });

  const decide = () => {
    if (!open || !chosen || !mayDecide || busy) return;
    // The reason stays until its request goes: the decision may fail.
    setChosen(undefined);
    if (rejecting) onReject(chosen.reason, chosen.approvalId);
    else onConfirm(chosen.approvalId);
  };

  return (
    <>
      <RequestSteps {...{ pending, what, effect, secondRole }} />
      {role === 'withdraw' && (
        <InlineAlert>
          You started this request, so someone else must give the second confirmation. You can
          withdraw it.
        </InlineAlert>
      )}
      <Outcome of={{ outcome: refused }} />
      {!hasButtons && (
        <InlineAlert>
          {access.isError || !(fresh || reading)
            ? 'Refresh this request and check your access before making a decision.'
            : 'Checking your access, or this decision belongs to another worker.'}
        </InlineAlert>
      )}
      {access.isError && (
        <Button variant="secondary" onPress={access.checkAgain}>
          Check access again
        </Button>
      )}
      {hasButtons && (
        <Row wrap gap={2}>
          {role === 'confirm' && (
            <Button
              disabled={held}
              onPress={() => setChosen({ approvalId, action: 'confirm', reason: '' })}
            >
              {confirmLabel}
            </Button>
          )}
          <Button variant="secondary" disabled={held} onPress={() => writeReason(reason ?? '')}>
            {`${closing} request`}
          </Button>
        </Row>
      )}
      {offered && reason !== undefined && (
        <>
          <SendOnEnter onSend={mayReview ? review : undefined}>
            <TextInput
              label={`Why? (at least ${LEAST_REASON} characters)`}
              value={reason}
              onChangeText={writeReason}
            />
          </SendOnEnter>
          <Button variant="danger" disabled={!mayReview} onPress={review}>
            Review decision
          </Button>
        </>
      )}
      <ConfirmDialog
        open={open}
        title={rejecting ? `${closing} this request?` : `${confirmLabel}?`}
        body={
          rejecting
            ? 'This request will close without carrying out the action. Your reason will be recorded.'
            : `${what}. ${effect} Your name is recorded with the first worker.`
        }
        confirmLabel={rejecting ? `${closing} request` : confirmLabel}
        confirmVariant={rejecting ? 'danger' : 'primary'}
        busy={busy}
        confirmDisabled={!mayDecide}
        onConfirm={decide}
        onCancel={() => setChosen(undefined)}
      />
    </>
  );
}
