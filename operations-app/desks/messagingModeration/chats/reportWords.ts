import { type ButtonVariant, formatDateTime, type Tone } from '@vemora/ui';
import type { ChatReportRow } from '../../../api/messagingModeration/chatModeration';
import { codeLabels, orDash } from '../../../desk-kit/words';

export const CHAT_PARTY_LABELS: Readonly<Record<string, string>> = {
  CUSTOMER: 'Customer',
  MERCHANT: 'Merchant',
  RIDER: 'Delivery Partner',
  PUDO: 'PUDO Partner',
  PUDO_STATION: 'PUDO Partner',
  SUPPORT: 'Vemora staff',
};
const partyLabel = codeLabels(CHAT_PARTY_LABELS, (type) => type);

const DISMISSED: { label: string; tone: Tone } = { label: 'Dismissed', tone: 'neutral' };
const STATUS: Partial<Record<string, typeof DISMISSED>> = {
  OPEN: { label: 'Open', tone: 'warning' },
  ACTIONED: { label: 'Actioned', tone: 'success' },
};
export const reportStatus = (status: string) => STATUS[status] ?? DISMISSED;

export const isPhotoReport = ({ kind }: ChatReportRow): boolean => kind === 'PHOTO';

export const reportTitle = (report: ChatReportRow): string =>
  isPhotoReport(report) ? 'Reported photo' : 'Merchant reported for payment outside Vemora';

export function reportLines(report: ChatReportRow): string[] {
  const { against, reportsAgainstSender: reports, chat, reportedAt, reason } = report;
  const { reviewNote, reviewedAt } = report;
  return [
    `${partyLabel(against.type)}: ${orDash(against.name)}`,
    `${reports} ${reports === 1 ? 'report names' : 'reports name'} this sender in total`,
    `${orDash(chat)} · reported ${formatDateTime(reportedAt)}`,
    reason ? `Reporter's words: ${reason}` : 'The reporter gave no reason.',
    ...(reviewNote ? [`Decision ${formatDateTime(reviewedAt)}: ${reviewNote}`] : []),
  ];
}

interface ReviewWords {
  title: string;
  body: string;
  confirmLabel: string;
  confirmVariant: ButtonVariant;
}

export function reviewedWords(report: ChatReportRow, takeDown: boolean): string {
  if (takeDown) return 'The photo is taken down.';
  return isPhotoReport(report) ? 'The report is dismissed.' : 'The report is marked as reviewed.';
}

const SAVE = { confirmLabel: 'Save decision', confirmVariant: 'primary' } as const;

export function reviewWords(report: ChatReportRow, takeDown: boolean): ReviewWords {
  if (takeDown) {
    return {
      title: 'Take this photo down?',
      body: 'The photo is hidden from everyone in the chat and shows as "Photo removed by Vemora". It is kept as evidence and is not deleted. This cannot be undone here.',
      confirmLabel: 'Take it down',
      confirmVariant: 'danger',
    };
  }
  if (isPhotoReport(report)) {
    return {
      title: 'Dismiss this report?',
      body: 'The photo stays in the chat. Nothing changes for the people in it.',
      ...SAVE,
    };
  }
  return {
    title: 'Mark this report as reviewed?',
    body: 'Nothing changes for the people in it.',
    ...SAVE,
  };
}
