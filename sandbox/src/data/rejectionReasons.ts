import type { RejectionReason } from '../../../operations-app/api/applications/applications';

/** Why an application can be rejected, and what the applicant can do next. */
export const REJECTION_REASONS: RejectionReason[] = [
  {
    code: 'DOCUMENTS_UNREADABLE',
    label: 'Documents could not be read',
    active: true,
    resubmission: 'ALLOWED',
    customer_message: 'Send clear photos of your documents and apply again.',
  },
  {
    code: 'PLACE_NOT_FOUND',
    label: 'The place of business was not found',
    active: true,
    resubmission: 'ALLOWED',
    customer_message: 'Put your place on the map again and apply once more.',
  },
  {
    code: 'IDENTITY_MISMATCH',
    label: 'Name and identity document differ',
    active: true,
    resubmission: 'APPEAL_REQUIRED',
    customer_message: 'The name on your document is another one.',
  },
  {
    code: 'PROHIBITED_GOODS',
    label: 'Sells goods that are not allowed',
    active: true,
    resubmission: 'NOT_ALLOWED',
    customer_message: 'What you sell is not allowed on Vemora.',
  },
  {
    code: 'CITY_FULL',
    label: 'No partners wanted in this city',
    active: false,
    resubmission: 'ALLOWED',
    customer_message: null,
  },
];
