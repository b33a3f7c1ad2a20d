import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { spacing } from '../../theme/tokens';
import type { AskedCode } from '../authScreen/askForCode';
import { CodeEntry } from '../authScreen/CodeEntry';

export interface SentCode extends AskedCode {
  channel: string;
}

interface Props {
  /** Where codes could go. */
  channels: string[];
  channel: string | undefined;
  onChoose: (channel: string) => void;
  /** The code that waits to be typed. */
  sent: SentCode | undefined;
  sending: boolean;
  onSend: (channel: string) => void;
  /** Fails when no new code was sent. */
  onResend: (channel: string) => Promise<void>;
  /** Fails when the code was not taken. */
  onVerify: (channel: string, code: string) => Promise<void>;
}

const channelWord = (channel: string) => (channel === 'EMAIL' ? 'Email' : 'Phone number');

/** Turns two-step verification on, once a code has shown that codes arrive. */
export function TwoStepPanel({
  channels,
  channel,
  onChoose,
  sent,
  sending,
  onSend,
  onResend,
  onVerify,
}: Props) {
  return (
    <>
      <ThemedText variant="bodySmall">
        With two-step verification on, signing in with your password also needs a 6-digit code we
        send to the contact you choose. It protects your account if someone learns your password.
        Signing in with a passkey does not need a code.
      </ThemedText>
      {channel === undefined ? (
        <InlineAlert tone="info">Verify your email address first.</InlineAlert>
      ) : (
        <>
          <View role="radiogroup" aria-label="Where codes go" style={styles.channels}>
            {channels.map((one) => (
              <Button key={one} size="sm" variant="secondary" onPress={() => onChoose(one)}>
                <Icon
                  name={one === channel ? 'check' : one === 'EMAIL' ? 'mail' : 'message'}
                  size={16}
                  accessibilityLabel={one === channel ? 'Chosen' : undefined}
                />
                {`Send codes by ${channelWord(one)}`}
              </Button>
            ))}
          </View>
          {sent ? (
            <CodeEntry
              testID="security-two-step"
              label="Enter the code to turn it on"
              sentMessage={`Code sent by ${channelWord(channel)}`}
              isUncertain={sent.isUncertain}
              resendAt={sent.resendAt}
              onResend={() => onResend(channel)}
              onVerify={(code) => onVerify(channel, code)}
            />
          ) : (
            <Button variant="secondary" loading={sending} onPress={() => onSend(channel)}>
              {`Send a test code by ${channelWord(channel)}`}
            </Button>
          )}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  channels: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(2) },
});
