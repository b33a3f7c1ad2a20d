import { ThemedText } from '@vemora/ui';
import type { HistoryEvent } from '../../../api/merchants/merchantTools';

interface Props {
  of?: readonly HistoryEvent[] | null;
  /** How one decision reads. */
  line?: (event: HistoryEvent) => string;
}

const fromTo = ({ created_at, from_status, to_status, reason }: HistoryEvent) =>
  `${created_at.slice(0, 10)} ${from_status || 'none'} -> ${to_status}: ${reason ?? ''}`;

/** The latest decisions on a permission. */
export const PermissionHistory = ({ of: events, line = fromTo }: Props) =>
  events?.slice(0, 5).map((event) => (
    <ThemedText key={event.event_id} variant="caption" tone="muted">
      {line(event)}
    </ThemedText>
  ));
