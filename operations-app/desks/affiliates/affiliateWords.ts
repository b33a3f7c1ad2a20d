import type { Tone } from '@vemora/ui';
import { codeLabels, sentenceCode } from '../../desk-kit/words';

export const ENTITY_LABEL = {
  CUSTOMER: 'Customer',
  MERCHANT: 'Merchant',
  DELIVERY_PARTNER: 'Delivery Partner',
  PUDO_PARTNER: 'PUDO Partner',
};

const COMMISSION_STATUS_LABEL = {
  ACCRUED: 'Pending',
  FINALIZED: 'Finalized',
  REVERSED: 'Reversed',
  PAID: 'Paid',
  UNALLOCATED: 'Unallocated',
};

const COMMISSION_STATUS_TONE = new Map<string, Tone>([
  ['REVERSED', 'alert'],
  ['PAID', 'healthy'],
  ['UNALLOCATED', 'alert'],
]);

const REVENUE_STREAM_LABEL = { ORDER: 'Order', DELIVERY: 'Delivery', LOGISTICS: 'Logistics' };

const COMPENSATION_GROUP_LABEL = {
  INVITATION: 'Invitation shares',
  ADVERTISING: 'Advertising of invited merchants',
  OFFICER: 'Partner Officer (wards)',
  FULFILMENT: 'Fulfilment Officer',
  CUSTOMER_GROWTH: 'Customer Growth',
};

const asSent = (code: string) => code;

export const entityText = codeLabels(ENTITY_LABEL, sentenceCode);
export const commissionStatus = codeLabels(COMMISSION_STATUS_LABEL, asSent);
export const commissionTone = (status: string): Tone =>
  COMMISSION_STATUS_TONE.get(status) ?? 'neutral';
export const streamText = codeLabels(REVENUE_STREAM_LABEL, asSent);
export const groupText = codeLabels(COMPENSATION_GROUP_LABEL, sentenceCode);

/** The badge of a worker's account. */
export const workerTone = (status: string | undefined): Tone =>
  status === 'ACTIVE' ? 'healthy' : 'alert';
