import { get, path, post, withQuery } from './request';
import type { SecondConfirmationTrail } from './secondConfirmation';

export interface RiskDeskView {
  tab: string;
  page?: number;
  q?: string;
  subject?: string;
  severity?: string;
  sort?: string;
}

export const getRiskDesk = ({ tab, page = 1, q, subject, severity, sort }: RiskDeskView) => {
  const desk = path`/operations/risk-desk?tab=${tab}&page=${page}`;
  return get(withQuery(desk, { q, subject, severity, sort }));
};

export interface RiskCase {
  /** The proposal to confirm a policy violation. */
  violation_confirmation?: SecondConfirmationTrail | null;
}

export const getRiskCase = (flagId: string) => get<RiskCase>(path`/operations/risk-desk/${flagId}`);

export interface RiskCaseChange {
  expectedVersion: number;
  /** Why a case is escalated. */
  reason?: string;
  /** How a case is resolved. A confirmed violation is only proposed until a second worker agrees. */
  disposition?: string;
  note?: string;
  evidenceReviewed?: string;
}

export const riskCaseAction = (
  flagId: string,
  action: 'investigate' | 'escalate' | 'resolve',
  body: RiskCaseChange,
) => post(path`/operations/risk-desk/${flagId}/${action}`, body);

export const confirmRiskViolation = (flagId: string, expectedApprovalId: string) =>
  post(path`/operations/risk-desk/${flagId}/confirm-violation`, { expectedApprovalId });

export const rejectRiskViolation = (flagId: string, note: string, expectedApprovalId: string) =>
  post(path`/operations/risk-desk/${flagId}/reject-violation`, { note, expectedApprovalId });

export const listRiskFlags = (status = 'OPEN') =>
  get(path`/operations/risk-flags?status=${status}`);

export const reviewRiskFlag = (flagId: string, action: 'review' | 'confirm' | 'dismiss') =>
  post(path`/operations/risk-flags/${flagId}/${action}`);

export const scanRisk = () => post('/operations/risk-flags/scan');
