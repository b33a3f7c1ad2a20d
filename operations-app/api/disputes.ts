// Complaints about orders; each is addressed by its order's id.

import { get, path, post, withFormQuery } from './request';

export interface DisputeDeskView {
  tab: 'OPEN' | 'INVESTIGATING' | 'RESOLVED';
  page?: number;
  q?: string;
  refund?: 'REQUESTED';
  evidence?: 'WITH' | 'WITHOUT';
}

export const getDisputeDesk = ({ tab, page = 1, q, refund, evidence }: DisputeDeskView) =>
  get(withFormQuery('/operations/dispute-desk', { tab, page, q, refund, evidence }));

export const listDisputes = () => get('/operations/disputes');

export const getDisputeCase = (orderId: string) => get(path`/operations/disputes/${orderId}/case`);

export const getDisputeEvidence = (orderId: string) =>
  get(path`/operations/disputes/${orderId}/evidence`);

export const openDisputeEvidence = (orderId: string, evidenceId: string) =>
  get(path`/operations/disputes/${orderId}/evidence/${evidenceId}/open`);

export interface DisputeEscalation {
  reasonCode: string;
  note?: string;
  /** The order's state as the worker saw it. */
  expectedState: string;
}

export const escalateDispute = (orderId: string, escalation: DisputeEscalation) =>
  post(path`/operations/disputes/${orderId}/escalate`, escalation);

export interface DisputeResolution extends DisputeEscalation {
  /** Ids of the evidence that the worker looked at. */
  evidenceConsidered: string[];
}

export const resolveDispute = (
  orderId: string,
  resolution: 'RELEASE' | 'REFUND',
  details: DisputeResolution,
) => post(path`/operations/disputes/${orderId}/resolve`, { resolution, ...details });
