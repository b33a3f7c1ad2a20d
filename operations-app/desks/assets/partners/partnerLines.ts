import type {
  ProfessionalPartner,
  ProfessionalPartnerDetail,
} from '../../../api/assets/assetPartners';
import { joined, orDash, serviceMinute } from '../../../desk-kit/words';
import { codeWords } from '../assetWords';

export const PARTNER_STATES = [
  'SUBMITTED',
  'UNDER_REVIEW',
  'INFO_REQUIRED',
  'APPROVED',
  'SUSPENDED',
  'REJECTED',
  'DRAFT',
].map((value) => ({ value, label: codeWords(value) }));

export const PARTNER_DECISIONS = [
  { decision: 'UNDER_REVIEW', label: 'under review' },
  { decision: 'INFO_REQUIRED', label: 'Ask for more information' },
  { decision: 'APPROVED', label: 'approved' },
  { decision: 'REJECTED', label: 'rejected' },
  { decision: 'SUSPENDED', label: 'suspended' },
  { decision: 'REINSTATED', label: 'Reinstate' },
];

export const whoLine = (row: ProfessionalPartner): string =>
  joined(row.professionLabel, codeWords(row.account_type), row.service_districts?.join(', '));

export const progressLine = (row: ProfessionalPartner): string =>
  joined(
    `${orDash(row.checklist?.completionPercent)}% complete`,
    `${row.credentialSummary?.length ?? 0} document(s)`,
    `submitted ${(row.submitted_at || row.created_at).slice(0, 10)}`,
  );

/** What a decision on a partner, or on one of its papers, rests on. */
export const seenOfPartner = ({ partner, credentials }: ProfessionalPartnerDetail) => ({
  state: partner.state,
  name: partner.business_name,
  registration: partner.business_registration_no,
  papers: credentials?.map(({ credentialId, statusLabel }) => [credentialId, statusLabel]),
});

/** What a partner says of itself. */
export function profileLines({ partner }: ProfessionalPartnerDetail): string[] {
  const { account_id, account_type, business_registration_no, contact_phone, contact_email } =
    partner;
  const list = (words: readonly string[] = []) => words.join(', ') || '—';
  return [
    joined(
      `Account ${account_id}`,
      codeWords(account_type),
      business_registration_no && `reg. ${business_registration_no}`,
    ),
    `Contact: ${joined(contact_phone, contact_email) || '—'}`,
    `Stated qualifications: ${partner.qualifications || '—'}`,
    `Specialisations: ${list(partner.specialisations?.map(codeWords))}`,
    `Services: ${list(partner.services?.map(({ name }) => name))}`,
  ];
}

export const checklistLines = ({ checklist }: ProfessionalPartnerDetail): string[] =>
  checklist.items.map(({ label, done, required }) => {
    const missing = required ? '✗' : '○';
    return `${done ? '✓' : missing} ${label}`;
  });

export const complaintLines = ({ cases = [] }: ProfessionalPartnerDetail): string[] =>
  cases.map(({ created_at, state, status, description }) =>
    joined(created_at.slice(0, 10), codeWords(state || status), description),
  );

export const historyLines = ({ events = [] }: ProfessionalPartnerDetail): string[] =>
  events.map(({ created_at, entity_type, action, actor_type, actor_id, details }) =>
    joined(
      serviceMinute(created_at),
      `${codeWords(entity_type)} ${codeWords(action)}`,
      [actor_type, actor_id].filter(Boolean).join(' '),
      details?.note,
    ),
  );
