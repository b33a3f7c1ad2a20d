/*
 * Shows one handover with its status and a count of what was decided, and for a sender who is
 * still awaited also the controls to enter the PIN or cancel. The card itself draws from the
 * record alone. The controls keep the typed digits and which action is running, and report the
 * outcome through `onDone` or `onFailed`, which bring a new reading. Until that arrives, `ended`
 * stops a finished handover from being acted on again.
 */
import { useState } from 'react';
import { Badge } from '../components/Badge';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { PinInput } from '../security/PinInput';
import { useOneAtATime } from '../states/useOneAtATime';
import type { HandoverCardProps } from './cardProps';
import {
  HANDOVER_DECISION_LABEL,
  type HandoverItem,
  isAwaiting,
  party,
  statusLabel,
} from './handoverRecords';
import { useExpired } from './pinLife';

const NEEDS_ATTENTION = new Set(['DISPUTED', 'PARTIALLY_ACCEPTED']);

/** "3 parcel(s) · 2 received · 1 missing" */
function countLine(items: readonly HandoverItem[]): string {
  // A Map keeps the order of first appearance, so the line follows the items. Pending, received,
  // received, missing gives "4 parcel(s) · 2 received · 1 missing".
  const counts = new Map<string, number>();
  for (const { decision } of items) {
    if (decision === 'PENDING') continue;
    // A decision without a label is left out of the breakdown but still counts in the total.
    const label = HANDOVER_DECISION_LABEL[decision]?.toLowerCase();
    if (label) counts.set(label, (counts.get(label) ?? 0) + 1);
  }
  const decided = [...counts].map(([label, count]) => `${count} ${label}`);
  return [`${items.length} parcel(s)`, ...decided].join(' · ');
}

/** How a handover stands; the sender enters the receiver's PIN here, or cancels. */
export function OutgoingCard(props: HandoverCardProps) {
  const { handover, mode } = props;
  const isSender = handover.role === 'SENDER';
  // The PIN has been accepted, but at least one received parcel isn't applied yet. In modes that
  // tell this, the badge says so instead of showing the status.
  const recording =
    mode.tellsRecording &&
    !isAwaiting(handover) &&
    handover.items.some(({ decision, applied }) => decision === 'RECEIVED' && !applied);
  return (
    <Card>
      <Stack gap={3}>
        <Row wrap gap={2}>
          <ThemedText variant="subheading" accessibilityRole="header" aria-level={4}>
            {isSender ? `To ${party(handover.receiver)}` : `From ${party(handover.sender)}`}
          </ThemedText>
          <Badge tone={NEEDS_ATTENTION.has(handover.status) ? 'alert' : 'neutral'}>
            {recording ? 'PIN accepted — recording parcels' : statusLabel(handover.status)}
          </Badge>
        </Row>
        <ThemedText variant="bodySmall" tone="muted">
          {countLine(handover.items)}
        </ThemedText>
        {isSender && isAwaiting(handover) && <SenderControls {...props} />}
      </Stack>
    </Card>
  );
}

function SenderControls({ handover, api, mode, online, onDone, onFailed }: HandoverCardProps) {
  const { handover_id, awaiting_sender_pin, pin } = handover;
  const receiver = party(handover.receiver);
  const [typed, setTyped] = useState('');
  // Isn't cleared afterwards, so it means something only together with `busy`, as in the two lines
  // that use it.
  const [sending, setSending] = useState<'check' | 'cancel'>();
  const { busy, run } = useOneAtATime();
  /** It ended here, which the record tells only with the next reading. */
  const [ended, setEnded] = useState(false);
  // Once ended, both buttons stay locked until a reading takes these controls away.
  const open = online && !ended;
  const checking = busy && sending === 'check';
  const cancelling = busy && sending === 'cancel';

  const expired = useExpired(pin?.expires_at);
  // Modes that don't watch the PIN offer the field at once. The others need a checked handover
  // with an active PIN, and `expired` closes the field when the time runs out, even if the last
  // reading still says ACTIVE.
  const pinTaken = !mode.watchesPin || (awaiting_sender_pin && pin?.state === 'ACTIVE' && !expired);

  // Guards the button and the field's own submit alike. Where the PIN is watched, checking and
  // cancelling also lock each other out.
  const mayConfirm =
    open && typed.length === 4 && !checking && pinTaken && !(mode.watchesPin && cancelling);

  const confirm = () =>
    run(async () => {
      setSending('check');
      try {
        const { status } = await api.confirmPin(handover_id, typed);
        // Both statuses mean that the received parcels have moved; they differ in whether some
        // stay behind with the sender.
        if (status === 'COMPLETED' || status === 'PARTIALLY_ACCEPTED') {
          // Set before `onDone`, so the buttons are locked while the lists are being read.
          setEnded(true);
          const rest =
            status === 'COMPLETED' ? '' : '; the rest stay with you and Vemora Operations was told';
          onDone(`${statusLabel(status)}. Received parcels are now with ${receiver}${rest}.`);
        } else {
          // The service answered, but with a status that confirms nothing. `ended` stays false, so
          // the sender can still act.
          onDone('Handover not confirmed. Check parcel custody and contact Vemora if needed.');
        }
      } catch (error) {
        onFailed(error);
      }
      // Reached after success and failure alike, so a refused PIN has to be typed anew.
      setTyped('');
    });

  const cancel = () =>
    run(async () => {
      setSending('cancel');
      try {
        await api.cancel(handover_id);
        // Skipped when the request fails, which leaves the handover open for another try.
        setEnded(true);
        onDone('Handover cancelled. The parcels stay with you.');
      } catch (error) {
        onFailed(error);
      }
    });

  return (
    <>
      <ThemedText>
        {awaiting_sender_pin
          ? `${receiver} has checked the parcels. Enter the PIN they read to you.`
          : `Waiting for ${receiver} to check each parcel and show you their PIN.`}
      </ThemedText>
      {pinTaken && (
        <PinInput
          id={`pin-${handover_id}`}
          label="Receiver's 4-digit PIN"
          value={typed}
          onChange={setTyped}
          onSubmit={mayConfirm ? confirm : undefined}
        />
      )}
      {awaiting_sender_pin && !pinTaken && (
        <ThemedText aria-live="polite">Ask the receiver for a new PIN.</ThemedText>
      )}
      {checking && (
        <ThemedText aria-live="polite">
          Checking… not handed over until the server confirms.
        </ThemedText>
      )}
      <Row wrap gap={2}>
        <Button disabled={!mayConfirm} onPress={confirm} testID={`confirm-pin-${handover_id}`}>
          Confirm with PIN
        </Button>
        <Button
          variant="secondary"
          disabled={!open || cancelling || (mode.watchesPin && checking)}
          onPress={cancel}
          testID={`cancel-${handover_id}`}
        >
          Cancel handover
        </Button>
      </Row>
    </>
  );
}
