import { ChatBubble } from '../chat/messages/ChatBubble';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';

export interface PendingTurnProps {
  turn: { text: string; hasImage: boolean };
  onRetry?: () => void;
  /** Offered for one that was refused. */
  onEdit?: () => void;
  retryDisabled: boolean;
}

/** A message of which nobody knows whether it arrived. */
export function PendingTurn({ turn, onRetry, onEdit, retryDisabled }: PendingTurnProps) {
  const shown = turn.text || (turn.hasImage && '[photo]');
  return (
    <ChatBubble mine testID="assistant-pending">
      {shown && <ThemedText selectable>{shown}</ThemedText>}
      {!onEdit && (
        <ThemedText variant="caption" tone="muted">
          Could not confirm the request. Check your conversation before retrying.
        </ThemedText>
      )}
      {onRetry && (
        <Button
          variant="secondary"
          size="sm"
          icon="refresh"
          disabled={retryDisabled}
          onPress={onRetry}
          testID="assistant-retry"
        >
          Retry
        </Button>
      )}
      {onEdit && (
        <Button variant="secondary" size="sm" icon="edit" disabled={retryDisabled} onPress={onEdit}>
          Edit message
        </Button>
      )}
    </ChatBubble>
  );
}
