import { useQuery } from '@tanstack/react-query';
import {
  Button,
  EmptyState,
  InlineAlert,
  LoadingSkeleton,
  Row,
  Screen,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { markWorkAlertRead } from '../../api/workAlerts';
import { useAppNavigation } from '../../desk-kit/navigation';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useWrite } from '../../desk-kit/write/useWrite';
import { AlertCard } from './AlertCard';
import { workAlerts } from './queries';

interface Props {
  /** Absent while nobody is signed in. */
  workerId?: string;
}

/** The latest work notices of one worker. */
export function AlertInbox({ workerId }: Props) {
  const { linkOnTop } = useAppNavigation();
  const [unreadOnly, setUnreadOnly] = useState(true);
  const alerts = useQuery(workAlerts(workerId));
  const marking = useWrite({
    send: (notificationId: string) => markWorkAlertRead(notificationId),
    done: null,
    failed: () => 'Could not mark the alert as read. Try again.',
    refresh: ['work-alerts'],
  });

  const answer = alerts.isError ? undefined : alerts.data;
  const shown = answer?.notifications.filter(({ read_at }) => !unreadOnly || !read_at);

  return (
    <Screen
      title="Work alerts"
      subtitle="Your latest work notices. Open the task to see its current state."
    >
      <Row wrap gap={2}>
        <Button variant="secondary" icon="settings" {...linkOnTop('Settings', { tab: 'alerts' })}>
          Alert settings
        </Button>
        <Button variant="secondary" onPress={() => setUnreadOnly(!unreadOnly)}>
          {unreadOnly ? 'Show all recent alerts' : 'Show unread alerts'}
        </Button>
      </Row>
      {!workerId && <InlineAlert tone="alert">Sign in to see your alerts.</InlineAlert>}
      {alerts.isLoading && <LoadingSkeleton />}
      <FailedReadNotice of={alerts} title="Could not load your alerts" compact={false} />
      {answer && (
        <ThemedText tone="muted">
          {`${answer.unread} unread among the latest ${answer.notifications.length} alerts (up to 100).`}
        </ThemedText>
      )}
      {shown?.length === 0 && (
        <EmptyState
          compact
          icon="check-circle"
          title={unreadOnly ? 'No unread alerts in this list' : 'No recent alerts'}
        />
      )}
      {shown?.map((alert) => (
        <AlertCard
          key={alert.notification_id}
          alert={alert}
          marking={marking.busy}
          onMarkRead={() => marking.run(alert.notification_id)}
        />
      ))}
      <Outcome of={marking} />
      <Button
        variant="secondary"
        icon="refresh"
        disabled={!workerId || alerts.isFetching}
        onPress={() => alerts.refetch()}
      >
        Refresh
      </Button>
    </Screen>
  );
}
