import { Badge } from '@vemora/ui';
import type { RiskSignalRow } from '../../api/risk/risk';
import { severityTone, statusLabel } from './riskWords';

/** How grave a signal is, and where its case stands. */
export const SignalBadges = ({ severity, status }: Pick<RiskSignalRow, 'severity' | 'status'>) => (
  <>
    {severity && <Badge tone={severityTone(severity)}>{`${severity}-severity signal`}</Badge>}
    <Badge>{statusLabel(status)}</Badge>
  </>
);
