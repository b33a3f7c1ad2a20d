import { Badge, type Tone } from '@vemora/ui';
import type { FulfilmentPriority } from '../../api/fulfilment/fulfilment';

export const PRIORITY_TONE: Readonly<Record<FulfilmentPriority, Tone>> = {
  CRITICAL: 'alert',
  BREACHED: 'alert',
  APPROACHING: 'warning',
  NORMAL: 'neutral',
  RESOLVED: 'healthy',
};

export const PRIORITY_LABEL: Readonly<Record<FulfilmentPriority, string>> = {
  CRITICAL: 'Critical',
  BREACHED: 'Overdue',
  APPROACHING: 'Due soon',
  NORMAL: 'On track',
  RESOLVED: 'Done',
};

/** How urgent an order or a problem is. */
export const PriorityBadge = ({ of: priority }: { of: FulfilmentPriority }) => (
  <Badge tone={PRIORITY_TONE[priority]}>{PRIORITY_LABEL[priority] ?? priority}</Badge>
);
