import { Badge } from '@vemora/ui';
import { APPLICATION_TONE } from './recruitmentWords';

/** How far an application has come, in the service's words. */
export const StatusBadge = ({ status, label }: { status: string; label: string }) => (
  <Badge tone={APPLICATION_TONE[status] ?? 'neutral'}>{label}</Badge>
);
