import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';

interface Props {
  /** Where the last code went. */
  sentTo?: string;
  code: string;
  onCode: (code: string) => void;
  onSend: () => void;
  canSend: boolean;
  locked: boolean;
}

/** The code without which money can't be led elsewhere. */
export const ChangeCode = ({ sentTo, code, onCode, onSend, canSend, locked }: Props) => (
  <>
    <Button
      variant="secondary"
      disabled={!canSend}
      onPress={onSend}
      testID="financial-account-send-code"
    >
      {sentTo === undefined ? 'Send code to my email' : 'Send a new code'}
    </Button>
    {sentTo !== undefined && (
      <>
        <ThemedText tone="muted" testID="financial-account-code-sent">
          {`We sent a 6-digit code to ${sentTo}. It works once and lasts 5 minutes.`}
        </ThemedText>
        <TextInput
          label="Code from your email"
          keyboardType="number-pad"
          maxLength={6}
          autoFocus
          value={code}
          editable={!locked}
          onChangeText={onCode}
          testID="financial-account-code"
        />
      </>
    )}
  </>
);
