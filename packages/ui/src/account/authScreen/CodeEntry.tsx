import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { TextInput } from '../../components/TextInput';
import { spacing } from '../../theme/tokens';
import { isApiError } from '../accountKit';
import { messageOf } from './messageOf';
import { SentNotice } from './SentNotice';
import { useCountdown } from './useCountdown';

const CODE_LENGTH = 6;

interface Props {
  label: string;
  /** Settles when the code was taken, fails when it was not. */
  onVerify: (code: string) => Promise<void>;
  /** Answers false when no code was sent and its caller says why. */
  onResend: () => Promise<unknown>;
  /** When a new code may be asked for, in milliseconds. */
  resendAt?: number;
  /** The first notice; later ones say that a new code was sent. */
  sentMessage?: string;
  /** Nobody answered whether the first code was sent. */
  isUncertain?: boolean;
  testID: string;
  /** The step itself has run out, so that no code can finish it. Without it, that is an error like any other. */
  onExpired?: () => void;
  /** Told when a check or a resend begins and ends. */
  onBusyChange?: (busy: boolean) => void;
}

const isExpired = (error: unknown): boolean =>
  isApiError(error) && (error.status === 410 || error.body?.code === 'AUTH_FLOW_EXPIRED');

const isRefusal = (error: unknown): boolean =>
  isApiError(error) && error.status >= 400 && error.status < 500;

/** A six-digit code that was sent to the person. It is checked as soon as its last digit is there. */
export function CodeEntry({
  label,
  onVerify,
  onResend,
  resendAt,
  sentMessage,
  isUncertain = false,
  testID,
  onExpired,
  onBusyChange,
}: Props) {
  const [code, setCode] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  const [notice, setNotice] = useState(isUncertain ? undefined : sentMessage);
  const secondsToResend = useCountdown(resendAt);
  // The sixth digit and a press of "Verify" can come before the next drawing.
  const running = useRef(false);

  const run = async (action: () => Promise<void>, onRefused?: () => void) => {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    onBusyChange?.(true);
    setError(undefined);
    try {
      await action();
    } catch (failure) {
      if (onExpired && isExpired(failure)) onExpired();
      else {
        setError(messageOf(failure));
        if (isRefusal(failure)) onRefused?.();
      }
    }
    running.current = false;
    setBusy(false);
    onBusyChange?.(false);
  };

  const verify = (complete: string) => {
    if (complete.length === CODE_LENGTH)
      run(
        () => onVerify(complete),
        () => setCode(''),
      );
  };

  const type = (text: string) => {
    if (running.current) return;
    const digits = text.replace(/\D/g, '').slice(0, CODE_LENGTH);
    setCode(digits);
    setError(undefined);
    verify(digits);
  };

  const resend = () =>
    run(async () => {
      if ((await onResend()) === false) return;
      setCode('');
      setNotice('New code sent');
    });

  return (
    <View style={styles.entry}>
      {isUncertain && !notice && (
        <InlineAlert tone="warning">
          No answer came. If a code arrives, enter it here. Otherwise ask for another.
        </InlineAlert>
      )}
      {notice && <SentNotice testID={`${testID}-sent`}>{notice}</SentNotice>}
      <TextInput
        testID={`${testID}-code`}
        label={label}
        placeholder="e.g. 123456"
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        maxLength={CODE_LENGTH}
        autoFocus
        value={code}
        onChangeText={type}
        onSubmitEditing={() => verify(code)}
        // Whoever pressed Enter too early types on.
        blurOnSubmit={false}
        editable={!busy}
        error={error}
      />
      <View style={styles.actions}>
        <Button
          size="sm"
          variant="secondary"
          testID={`${testID}-verify`}
          loading={busy}
          disabled={code.length !== CODE_LENGTH}
          onPress={() => verify(code)}
        >
          Verify
        </Button>
        <Button
          size="sm"
          variant="secondary"
          testID={`${testID}-resend`}
          disabled={busy || secondsToResend > 0}
          onPress={resend}
        >
          {secondsToResend > 0 ? `Resend in ${secondsToResend}s` : 'Resend code'}
        </Button>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { gap: spacing(2) },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(2) },
});
