import { Badge } from '@vemora/ui';
import type { WorkerStatus } from '../../../api/workers/workforce';
import { workerStatusLabel } from '../workerRules';

export const StatusBadge = ({ status }: { status: WorkerStatus }) => (
  <Badge tone={status === 'ACTIVE' ? 'healthy' : 'alert'}>{workerStatusLabel(status)}</Badge>
);
