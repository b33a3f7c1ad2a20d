import { get, live, path, post, withQuery } from './request';

export interface SupportDeskView {
  tab: string;
  page?: number;
  /** Narrows the desk to one customer. */
  customerId?: string;
  q?: string;
  priority?: string;
  assigned?: string;
}

export const getSupportDesk = ({ tab, page = 1, customerId, ...filters }: SupportDeskView) => {
  const { q, priority, assigned } = filters;
  const desk = path`/operations/support/desk?tab=${tab}&page=${page}`;
  return get(withQuery(desk, { customerId, q, priority, assigned }), customerId ? live : undefined);
};

export const listSupportQueue = (status = 'ACTIVE') =>
  get(path`/operations/support-queue?status=${status}`);

export const getSupportCaseDetail = (caseId: string) =>
  get(path`/operations/support/cases/${caseId}`);

/** The service records who looked at the customer behind a case, and why. */
export const getSupportCaseContext = (caseId: string, reason?: string) =>
  get(withQuery(path`/operations/support/cases/${caseId}/context`, { reason }));

export type SupportCaseAction =
  'accept' | 'reply' | 'notes' | 'assign' | 'escalate' | 'resolve' | 'reopen' | 'return-to-ai';

export interface SupportCaseChange {
  expectedVersion?: number;
  /** Of a reply or a note. */
  text?: string;
  /** Who gets an assigned case. */
  operatorId?: string;
  /** Where an escalated case goes. */
  destination?: string;
  reason?: string;
}

export const supportCaseAction = (
  caseId: string,
  action?: SupportCaseAction,
  body: SupportCaseChange = {},
) =>
  post(
    action
      ? path`/operations/support/cases/${caseId}/${action}`
      : path`/operations/support/cases/${caseId}`,
    body,
  );

export interface CaseDuplicates {
  /** How possible duplicates are found. */
  rule: string;
  links: { case_id: string; reason: string; created_at: string }[];
  suggestions: { case_id: string; status: string; created_at: string; reason: string }[];
}

export const getCaseDuplicates = (caseId: string) =>
  get<CaseDuplicates>(path`/operations/support/cases/${caseId}/duplicates`);

export const linkCases = (caseId: string, otherCaseId: string, reason: string) =>
  post(path`/operations/support/cases/${caseId}/links`, { otherCaseId, reason });
