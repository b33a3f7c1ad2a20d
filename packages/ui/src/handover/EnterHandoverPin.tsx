/*
 * Collects a four-digit PIN and passes it, with the place captured at the moment of sending, to
 * the caller's `confirm`. Typing fills the field and clears the last outcome; sending first
 * captures the place, then awaits `confirm`, and ends in either the success text or an error. The
 * component knows nothing of the handover itself, so what an accepted PIN changes is up to the
 * caller.
 */
import { type ReactNode, useState } from 'react';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { PinInput } from '../security/PinInput';
import { errorMessage } from '../states/errorMessage';
import { useOneAtATime } from '../states/useOneAtATime';
import { useStillShown } from '../states/useStillShown';
import { captureHandoverPlace, type HandoverPlace } from './handoverPlace';

export interface EnterHandoverPinProps<Answer = unknown> {
  title: string;
  description?: string;
  /**
   * Any resolved value counts as recorded, so a PIN that doesn't count must be reported by
   * rejecting.
   */
  confirm: (pin: string, place: HandoverPlace) => Promise<Answer>;
  buttonLabel?: string;
  successText?: string;
  onDone?: (answer: Answer) => void;
  testID?: string;
  /** Drawn under the description. */
  children?: ReactNode;
}

/** For whoever hands a parcel over: takes the PIN that the receiver reads to them. */
export function EnterHandoverPin<Answer>({
  title,
  description = 'Ask the person receiving the parcel to open it in their Vemora app and read you their PIN.',
  confirm,
  buttonLabel = 'Confirm handover',
  successText = 'Handover recorded.',
  onDone,
  testID,
  children,
}: EnterHandoverPinProps<Answer>) {
  const [pin, setPin] = useState('');
  const [recorded, setRecorded] = useState(false);
  const [error, setError] = useState<string>();
  const { busy, run } = useOneAtATime();
  const stillShown = useStillShown();
  const complete = pin.length === 4;

  const type = (digits: string) => {
    // Digits typed while a PIN is being checked are dropped, so the field keeps showing the one
    // that was sent.
    if (busy) return;
    setPin(digits);
    setRecorded(false);
    setError(undefined);
  };

  const send = () => {
    // The field can submit too, past the button's `disabled`, so the same conditions are checked
    // again here.
    if (busy || recorded) return;
    if (!complete) {
      setError('Enter the 4-digit PIN the receiver reads to you.');
      return;
    }
    run(async () => {
      setError(undefined);
      const place = await captureHandoverPlace();
      // Capturing the place takes time. If the card has gone by then, the PIN isn't sent at all.
      if (!stillShown()) return;
      let answer: Answer;
      try {
        answer = await confirm(pin, place);
      } catch (failure) {
        // The place is captured afresh on the next try, and `recorded` stays false, so a new PIN
        // can be sent.
        setPin('');
        setError(errorMessage(failure, 'Something went wrong. Try again.'));
        return;
      }
      // Here the PIN has been accepted already; a card that has gone merely skips its own update
      // and `onDone`.
      if (!stillShown()) return;
      setRecorded(true);
      setPin('');
      onDone?.(answer);
    });
  };

  return (
    <Card testID={testID}>
      <Stack gap={3}>
        <ThemedText variant="subheading">{title}</ThemedText>
        <ThemedText>{description}</ThemedText>
        {children}
        <PinInput
          label="Receiver's PIN"
          value={pin}
          onChange={type}
          onSubmit={send}
          testID={testID && `${testID}-input`}
        />
        {error && <InlineAlert tone="alert">{error}</InlineAlert>}
        {busy && <InlineAlert>Checking PIN. Handover is not confirmed yet.</InlineAlert>}
        {recorded && <InlineAlert tone="success">{successText}</InlineAlert>}
        <Button
          loading={busy}
          disabled={recorded || !complete}
          onPress={send}
          testID={testID && `${testID}-confirm`}
        >
          {buttonLabel}
        </Button>
      </Stack>
    </Card>
  );
}
