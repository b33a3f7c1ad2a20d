import { Badge } from '@vemora/ui';
import { severityTone, statusLabel } from './riskWords';

/** How grave a signal is, and where its case stands. */
export const SignalBadges = ({ severity, status }: { severity: string; status: string }) => (
  <>
    <Badge tone={severityTone(severity)}>{`${severity}-severity signal`}</Badge>
    <Badge>{statusLabel(status)}</Badge>
  </>
);
