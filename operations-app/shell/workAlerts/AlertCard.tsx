import { Badge, Button, Card, formatDateTime, Row, Stack, ThemedText } from '@vemora/ui';
import type { WorkAlert } from '../../api/workAlerts';
import { useAppNavigation } from '../../desk-kit/navigation';
import { DEEP_LINK_TABLE } from '../deepLink/deepLinkTable';

interface Props {
  alert: WorkAlert;
  /** Some alert is being marked as read. */
  marking: boolean;
  onMarkRead: () => void;
}

export function AlertCard({ alert, marking, onMarkRead }: Props) {
  const { linkOnTop } = useAppNavigation();
  const { title, body, created_at, read_at, target_type: type, target_id: id } = alert;
  const opens = type && id && Object.hasOwn(DEEP_LINK_TABLE, type);
  return (
    <Card>
      <Stack gap={2}>
        <Row wrap gap={2}>
          <ThemedText variant="subheading">{title}</ThemedText>
          {!read_at && <Badge tone="alert">New</Badge>}
        </Row>
        <ThemedText>{body}</ThemedText>
        <ThemedText variant="caption" tone="muted">
          {formatDateTime(created_at)}
        </ThemedText>
        {(opens || !read_at) && (
          <Row wrap gap={2} label={title}>
            {opens && (
              <Button size="sm" {...linkOnTop('DeepLink', { type, id, mode: 'detail' })}>
                {type === 'CHAT_THREAD' ? 'Open chats' : 'Open related work'}
              </Button>
            )}
            {!read_at && (
              <Button variant="secondary" size="sm" disabled={marking} onPress={onMarkRead}>
                Mark as read
              </Button>
            )}
          </Row>
        )}
      </Stack>
    </Card>
  );
}
