// Applications of partners; each is addressed by its `lead_id`.

import { get, path, post, withQuery } from './request';

export const listApplications = (status?: string, kind?: string) =>
  get(withQuery('/operations/applications', { status, kind }));

export const getApplicationDetail = (leadId: string) =>
  get(path`/operations/applications/${leadId}`);

export const startApplicationReview = (leadId: string) =>
  post(path`/operations/applications/${leadId}/start-review`);

/** What the reviewer fills in for missing fields, by the field's label, and `reviewedVersion`. */
export type ApplicationValues = Record<string, string | number | undefined>;

export const approveApplication = (leadId: string, values: ApplicationValues = {}) =>
  post(path`/operations/applications/${leadId}/approve`, values);

export interface ApplicationRejection {
  reasonCode: string;
  customerNote?: string;
  internalNote?: string;
  reviewedVersion?: number;
}

export const rejectApplication = (leadId: string, rejection: ApplicationRejection) =>
  post(path`/operations/applications/${leadId}/reject`, rejection);

/** @param ask What the applicant is asked for. */
export const requestApplicationInfo = (leadId: string, ask: string) =>
  post(path`/operations/applications/${leadId}/request-info`, { ask });

export interface DocumentReview {
  documentId: string;
  status: 'APPROVED' | 'REJECTED';
  reason: string;
}

export const reviewApplicationDocument = (leadId: string, review: DocumentReview) =>
  post(path`/operations/applications/${leadId}/document-review`, review);

export interface EntryReview {
  entryKey: string;
  status: string;
  note: string;
}

export const reviewApplicationChecklistItem = (
  leadId: string,
  review: EntryReview & { itemKey: string },
) => post(path`/operations/applications/${leadId}/checklist-review`, review);

export const reviewApplicationEntry = (leadId: string, review: EntryReview) =>
  post(path`/operations/applications/${leadId}/entry-review`, review);

export interface ApplicationValidation {
  itemType: 'FIELD' | 'DOCUMENT';
  itemKey: string;
  outcome: 'VALIDATED';
}

export const validateApplicationItem = (leadId: string, validation: ApplicationValidation) =>
  post(path`/operations/applications/${leadId}/validations`, validation);

export const setApplicationCity = (leadId: string, cityId: string) =>
  post(path`/operations/applications/${leadId}/city`, { cityId });

export const listApplicationWardRecommendations = (leadId: string) =>
  get(path`/operations/applications/${leadId}/ward-recommendations`);

export const listRejectionReasons = () =>
  get('/operations/partners/merchant-accounts/rejection-reasons');
