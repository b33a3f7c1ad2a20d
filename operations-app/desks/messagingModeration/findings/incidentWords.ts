import { formatDateTime, type Tone } from '@vemora/ui';
import type {
  Finding,
  ModerationIncident,
} from '../../../api/messagingModeration/commerceProtection';
import { joined, lastSix, lowerCode, orDash } from '../../../desk-kit/words';

const FINDINGS: Partial<Record<string, { badge: string; short: string; tone: Tone }>> = {
  PENDING: { badge: 'Detected (not reviewed)', short: 'Not reviewed', tone: 'neutral' },
  CONFIRMED: { badge: 'Confirmed deliberate', short: 'Confirmed', tone: 'alert' },
  MISTAKEN: { badge: 'Mistaken', short: 'Mistaken', tone: 'healthy' },
};
const NEEDS_INFO = {
  badge: 'Needs information',
  short: 'Needs information',
  tone: 'neutral',
} as const;

export const findingWords = (finding: Finding) => FINDINGS[finding] ?? NEEDS_INFO;

export const incidentLine = ({ created_at, surface, reasons }: ModerationIncident): string =>
  joined(formatDateTime(created_at), lowerCode(surface), reasons.join(', '));

export const evidenceOf = ({ evidence_purged, evidence_text }: ModerationIncident): string =>
  evidence_purged ? '[evidence text purged under the retention schedule]' : (evidence_text ?? '—');

/** What stands around the message: its order, the conversation, the review that it was part of. */
export function contextLines({ context }: ModerationIncident): string[] {
  const { order, messages, review } = context;
  return [
    ...(order ? [`Order ${lastSix(order.order_id)} · ${order.state}`] : []),
    ...(messages.length ? ['Conversation around it (delivered messages):'] : []),
    ...messages.map(({ sender, created_at, body }) => {
      const name = sender === 'CUSTOMER' ? 'Customer' : 'Merchant';
      return `${name} · ${formatDateTime(created_at)}: ${body}`;
    }),
    ...(review ? [`Review (${review.rating}★): ${review.text ?? ''}`] : []),
  ];
}

export const findingLine = (incident: ModerationIncident): string | undefined =>
  incident.reviewed_at
    ? `Finding by ${orDash(incident.reviewed_by)} at ${formatDateTime(incident.reviewed_at)}: ${orDash(incident.review_reason)}`
    : undefined;
