import type { Tone } from '@vemora/ui';
import { SUPPORT_PRIORITY, SUPPORT_STATUS } from '../../desk-kit/trade/supportCases';
import { codeLabels } from '../../desk-kit/words';

/** How a case came in. */
export const CHANNEL_LABEL: Readonly<Record<string, string>> = {
  ASSISTANT_CHAT: 'Assistant chat',
  HELP: 'Help form',
};

/** Where a case can be escalated to, in the order in which that is offered. */
export const DESTINATION_LABEL = {
  SUPPORT_LEAD: 'Support lead',
  DISPATCH: 'Dispatch',
  ORDER_DESK: 'Order Desk',
  DISPUTES: 'Disputes',
  RISK: 'Risk',
  PAYMENTS: 'Payments / refunds',
  PARTNERS: 'Partner operations',
  TECHNICAL: 'Technical',
} as const;

export type Destination = keyof typeof DESTINATION_LABEL;

// Codes that this version doesn't know show as they are.
export const statusLabel = codeLabels(SUPPORT_STATUS, String);
export const priorityLabel = codeLabels(SUPPORT_PRIORITY, String);
export const channelLabel = codeLabels(CHANNEL_LABEL, String);
export const destinationLabel = codeLabels(DESTINATION_LABEL, String);

/** The same in the middle of a sentence. */
export const receivingDesk = codeLabels(DESTINATION_LABEL, () => 'the receiving desk');

export const priorityTone = (priority: string): Tone =>
  priority === 'URGENT' || priority === 'HIGH' ? 'alert' : 'neutral';

const REPLY_PUSH_NOTICE = {
  SENT: "Saved in the customer's Help > My support cases; a push notice was sent to their device.",
  NO_DEVICE:
    "Saved in the customer's Help > My support cases. No push was sent: the customer has no registered device.",
  MUTED:
    "Saved in the customer's Help > My support cases. No push was sent: the customer muted support notices.",
  FAILED:
    "Saved in the customer's Help > My support cases. The push notice failed; the reply is still in the app.",
};

/** How the last reply reached the customer. */
export const pushNotice = codeLabels(REPLY_PUSH_NOTICE, () => 'Reply saved.');
