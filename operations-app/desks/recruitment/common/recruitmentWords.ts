import { errorMessage, type Tone } from '@vemora/ui';
import type { VacancyStatus } from '../../../api/recruitment/recruitmentRecords';
import { ApiError } from '../../../core/client';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { sentenceCode } from '../../../desk-kit/words';

const FAILED = 'That did not work. Please try again.';

export const errText = messageOr(FAILED);

/** The same of a reading, which nobody has to check before another try. */
export const unreadText = (error: unknown): string => errorMessage(error, FAILED);

/** What the service says of single fields of a form that it refused. */
export function fieldErrors(error: unknown): Record<string, string> {
  const fields = error instanceof ApiError ? error.body?.fields : undefined;
  return typeof fields === 'object' && fields !== null && !Array.isArray(fields)
    ? (fields as Record<string, string>)
    : {};
}

/** For forms that don't show them beside their fields. */
export const errTextWithFields = (error: unknown): string =>
  [errText(error), ...Object.values(fieldErrors(error))].join(' ');

export const statusOf = (error: unknown): number | null =>
  error instanceof ApiError ? error.status : null;

/** A status or event code in words, without the kind of record that it speaks of. */
export const actionLabel = (code?: string | null): string =>
  sentenceCode(code?.replace(/^(APPLICATION|VACANCY)_/, ''));

export const VACANCY_STATUS: Readonly<Record<VacancyStatus, { label: string; tone: Tone }>> = {
  DRAFT: { label: 'Draft', tone: 'neutral' },
  PENDING_PUBLICATION: { label: 'Waiting to be published', tone: 'warning' },
  OPEN: { label: 'Published and open', tone: 'success' },
  PAUSED: { label: 'Paused', tone: 'warning' },
  CLOSED: { label: 'Closed', tone: 'neutral' },
  ARCHIVED: { label: 'Archived', tone: 'neutral' },
};

/** The tones of the application statuses that aren't neutral. */
export const APPLICATION_TONE: Readonly<Record<string, Tone>> = {
  SUBMITTED: 'info',
  SCREENING: 'info',
  SHORTLISTED: 'info',
  INTERVIEW: 'info',
  FINAL_REVIEW: 'warning',
  AWAITING_CEO_APPROVAL: 'warning',
  OFFER_APPROVED: 'success',
  OFFER_ISSUED: 'success',
  OFFER_ACCEPTED: 'success',
  HIRED: 'success',
};

/** Who did something, also where the service doesn't tell. */
export const workerOr = (by: string | null | undefined): string => by || 'A worker';
