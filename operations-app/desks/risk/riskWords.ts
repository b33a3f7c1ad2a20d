import type { Tone } from '@vemora/ui';
import { codeLabels } from '../../desk-kit/words';

export const RISK_STATUS_LABEL: Readonly<Record<string, string>> = {
  OPEN: 'Open',
  REVIEWED: 'Investigating',
  DISMISSED: 'Resolved',
  CONFIRMED: 'Resolved - violation confirmed',
};

export const VIOLATION = 'POLICY_VIOLATION_CONFIRMED';

/** How a case can end. */
export const DISPOSITION_LABEL: Readonly<Record<string, string>> = {
  FALSE_POSITIVE: 'False positive',
  NO_ISSUE_FOUND: 'No issue found',
  PARTY_CONTACTED: 'Party contacted - resolved',
  REFERRED_TO_PARTNERS: 'Referred to Partner operations',
  [VIOLATION]: 'Policy violation confirmed',
};

// Codes that this version doesn't know show as they are.
export const statusLabel = codeLabels(RISK_STATUS_LABEL, String);
export const dispositionLabel = codeLabels(DISPOSITION_LABEL, String);

export const severityTone = (severity: string): Tone => (severity === 'HIGH' ? 'alert' : 'neutral');
