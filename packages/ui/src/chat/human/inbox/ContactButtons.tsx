import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '../../../components/Button';
import { InlineAlert } from '../../../components/InlineAlert';
import { Row, Stack } from '../../../layout/Arrange';

/** How the contact buttons are worded; which one holds depends on who uses the inbox. */
const WORDING = {
  plain: { support: 'Vemora Support', desk: 'Partner Officer' },
  direct: { support: 'Chat with Support', desk: 'Chat with Partner Officer' },
  restaurant: { support: 'Talk to Vemora', desk: 'Local Vemora team' },
} as const;

interface Props {
  wording: keyof typeof WORDING;
  /** Each button stands where its action is given. */
  onAskAssistant?: () => void;
  onSupport?: () => void;
  onDesk?: () => void;
  deskBusy: boolean;
  deskError?: string;
  disabled: boolean;
  /** The host's own shortcuts. */
  children?: ReactNode;
}

/** The ways to start a conversation from the inbox. */
export function ContactButtons({
  wording,
  onAskAssistant,
  onSupport,
  onDesk,
  deskBusy,
  deskError,
  disabled,
  children,
}: Props) {
  const { support, desk } = WORDING[wording];
  if (!onAskAssistant && !onSupport && !onDesk && !children) return null;
  return (
    <Stack gap={2}>
      {onAskAssistant && (
        <Button block icon="assistant" onPress={onAskAssistant} testID="chat-ask-ai">
          Chat with Vemora AI
        </Button>
      )}
      {(onSupport || onDesk) && (
        <Row wrap gap={2}>
          {onSupport && (
            <Button
              variant="secondary"
              icon="support"
              disabled={disabled}
              onPress={onSupport}
              style={styles.sharing}
              testID="chat-start-support"
            >
              {support}
            </Button>
          )}
          {onDesk && (
            <Button
              variant="secondary"
              icon="headset"
              loading={deskBusy}
              disabled={disabled}
              onPress={onDesk}
              style={styles.sharing}
              testID="chat-start-officer"
            >
              {desk}
            </Button>
          )}
        </Row>
      )}
      {deskError && <InlineAlert tone="alert">{deskError}</InlineAlert>}
      {children}
    </Stack>
  );
}

const styles = StyleSheet.create({ sharing: { flexGrow: 1, flexBasis: 160 } });
