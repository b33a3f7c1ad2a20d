import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, type TextInput } from 'react-native';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { moveFocus } from '../components/interaction';
import { ThemedText } from '../components/Text';
import { errorMessage } from '../states/errorMessage';
import { useOneAtATime } from '../states/useOneAtATime';
import { spacing } from '../theme/tokens';
import { PatternGrid } from './PatternGrid';
import { PinInput } from './PinInput';
import type { SecurityApi } from './securityApi';
import { isSecretMethod, LEAST_LENGTH, MOST_DIGITS, patternSecret } from './securityMethods';

export interface StepUpSheetProps {
  api: Pick<SecurityApi, 'requestCode' | 'stepUp'>;
  /** Completes the sentence "To …"; may be empty. */
  action: string;
  /** The methods that will do. The first one with a secret is asked for, else a sent code. */
  methods: string[];
  /** Told yes when the person has proved who they are, no when they gave up. */
  onDone: (met: boolean) => void;
  /** The way out for somebody else, where nothing but this sheet can be reached. */
  onSignOut?: () => void;
}

/** Asks a person to prove that it is them. */
export function StepUpSheet({ api, action, methods, onDone, onSignOut }: StepUpSheetProps) {
  const secretMethod = methods.find(isSecretMethod);
  const [prefersCode, setPrefersCode] = useState(false);
  const method = prefersCode || !secretMethod ? 'CODE' : secretMethod;

  const [pin, setPin] = useState('');
  const [dots, setDots] = useState<string[]>([]);
  const [code, setCode] = useState('');
  const [phoneHint, setPhoneHint] = useState<string>();
  const [failure, setFailure] = useState<string>();
  const { busy, run } = useOneAtATime();
  const field = useRef<TextInput>(null);

  const codeRequested = useRef(false);
  useEffect(() => {
    if (method !== 'CODE' || codeRequested.current) return;
    codeRequested.current = true;
    api.requestCode().then(
      (hint) => setPhoneHint(hint || 'your phone'),
      (error) => setFailure(errorMessage(error, 'Could not send a code.')),
    );
  }, [api, method]);

  const [entered, proof] = {
    APP_PIN: [pin.length, { secret: pin }] as const,
    APP_PATTERN: [dots.length, { secret: patternSecret(dots) }] as const,
    CODE: [code.length, { code }] as const,
  }[method];

  const confirm = () =>
    run(async () => {
      setFailure(undefined);
      try {
        await api.stepUp(proof);
      } catch (error) {
        setFailure(errorMessage(error, 'That did not work.'));
        setPin('');
        setDots([]);
        moveFocus(field);
        return;
      }
      onDone(true);
    });
  const complete = entered >= LEAST_LENGTH;
  const confirmByKey = () => {
    if (complete) confirm();
  };

  return (
    <Card elevation="raised" padding="none" style={styles.card}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <ThemedText variant="heading">Confirm it's you</ThemedText>
        {action !== '' && <ThemedText>{`To ${action}.`}</ThemedText>}
        {failure && <InlineAlert tone="alert">{failure}</InlineAlert>}
        {method === 'APP_PIN' && (
          <PinInput
            ref={field}
            autoFocus
            label="Your app PIN"
            length={MOST_DIGITS}
            masked
            value={pin}
            onChange={setPin}
            onSubmit={confirmByKey}
          />
        )}
        {method === 'APP_PATTERN' && <PatternGrid value={dots} onChange={setDots} />}
        {method === 'CODE' && (
          <>
            <ThemedText aria-live="polite">
              {phoneHint ? `We sent a code to ${phoneHint}.` : 'Sending you a code…'}
            </ThemedText>
            <PinInput
              ref={field}
              autoFocus
              label="Code"
              length={MOST_DIGITS}
              value={code}
              onChange={setCode}
              onSubmit={confirmByKey}
            />
          </>
        )}
        <Button block loading={busy} disabled={!complete} onPress={confirm}>
          Confirm
        </Button>
        {method !== 'CODE' && (
          <Button block variant="secondary" disabled={busy} onPress={() => setPrefersCode(true)}>
            Send me a code instead
          </Button>
        )}
        <Button block variant="secondary" onPress={() => onDone(false)}>
          Cancel
        </Button>
        {onSignOut && (
          <Button block variant="secondary" onPress={onSignOut}>
            Sign out
          </Button>
        )}
      </ScrollView>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { width: 400, maxWidth: '92%', maxHeight: '92%' },
  content: { padding: spacing(5), gap: spacing(3) },
});
