import { Button } from '../components/Button';
import { formatDateTime } from '../format/format';
import { Row } from '../layout/Arrange';
import { spacing } from '../theme/tokens';
import {
  discardOfflineAction,
  type OfflineQueueEntry,
  retryOfflineAction,
  useOfflineQueue,
} from './actionQueue';
import { BannerAlert } from './BannerAlert';
import { LoadFailureBanner } from './LoadFailureBanner';
import { type NetworkStatus, useNetworkStatus } from './networkMonitor';

const messages = (count: number) => (count === 1 ? 'message' : 'messages');

function clockTime(at: number): string {
  const time = new Date(at);
  // The same hour of another day would read as today's.
  if (time.toDateString() !== new Date().toDateString()) return formatDateTime(at);
  return [time.getHours(), time.getMinutes()]
    .map((part) => String(part).padStart(2, '0'))
    .join(':');
}

const offlineNotice = (savedAt: NetworkStatus['servedFromCacheAt'], pending: number): string =>
  [
    "You're offline.",
    savedAt !== undefined && `Showing saved data from ${clockTime(savedAt)}.`,
    'Payments, deliveries and confirmations need a connection.',
    pending > 0 && `${pending} ${messages(pending)} will send when you're back online.`,
  ]
    .filter(Boolean)
    .join(' ');

/** Says how old the shown data may be, and what became of actions that were saved offline. */
export function OfflineBanner() {
  const { online, servedFromCacheAt } = useNetworkStatus();
  const queue = useOfflineQueue();
  const pending = queue.filter(({ status }) => status === 'PENDING').length;
  const failed = queue.filter(({ status }) => status === 'FAILED');

  if (online && queue.length === 0) return <LoadFailureBanner />;
  return (
    <>
      {!online && (
        <BannerAlert tone="alert">{offlineNotice(servedFromCacheAt, pending)}</BannerAlert>
      )}
      {online && pending > 0 && (
        <BannerAlert>{`Sending ${pending} saved ${messages(pending)}…`}</BannerAlert>
      )}
      {failed.map((entry) => (
        <FailedAction key={entry.id} entry={entry} />
      ))}
      <LoadFailureBanner />
    </>
  );
}

function FailedAction({ entry: { id, action, error } }: { entry: OfflineQueueEntry }) {
  // Only a message's own text is shown again: other actions may carry PINs.
  const what =
    action.kind === 'SEND_CHAT_DRAFT'
      ? `"${action.text}" was not sent`
      : 'A saved change did not sync';
  return (
    <>
      <BannerAlert tone="alert">{`${what}: ${error}`}</BannerAlert>
      <Row gap={2} style={{ paddingHorizontal: spacing(4), paddingVertical: spacing(2) }}>
        <Button variant="secondary" size="sm" onPress={() => void retryOfflineAction(id)}>
          Retry
        </Button>
        <Button variant="secondary" size="sm" onPress={() => discardOfflineAction(id)}>
          Discard
        </Button>
      </Row>
    </>
  );
}
