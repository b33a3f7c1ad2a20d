import {
  approveReceivingAccount,
  approveSellerListing,
  recordReceivingAccount,
  recordSettlementPolicy,
} from '../../../api/agents/agentAdmission';
import { decimal, phoneNumber, recordId, whole } from '../../../desk-kit/form/kinds';
import type { Form } from '../../../desk-kit/form/useForm';

export const NO_VALUES = {
  rate: '',
  date: '',
  overlap: '',
  evidence: '',
  owner: '',
  id: '',
  provider: '',
  phone: '',
  customer: '',
  version: '',
  asset: '',
};
export const VALUE_KINDS = {
  rate: decimal,
  version: whole,
  id: recordId,
  customer: recordId,
  phone: phoneNumber,
};

type Name = keyof typeof NO_VALUES;
export type ApprovalValues = Form<typeof NO_VALUES, typeof VALUE_KINDS>;

/** A text to read, a text to type, or a choice. */
export type Control =
  | { says: string }
  | { field: Name; label: string }
  | { choice: Name; label: string; options: { value: string; label: string }[] };

interface ApprovalForm {
  value: string;
  label: string;
  controls: Control[];
  /** What must be there before it can be saved. */
  needs: Name[];
  send: (form: ApprovalValues) => ReturnType<typeof approveReceivingAccount>;
}

export const APPROVAL_FORMS: readonly [ApprovalForm, ...ApprovalForm[]] = [
  {
    value: 'policy',
    label: 'Commission rules',
    controls: [
      {
        says: 'Agent reward: 5% of eligible net platform revenue. Enter the owner-approved Master Agent percentage of the same basis.',
      },
      { field: 'rate', label: 'Master Agent percentage' },
      { field: 'date', label: 'Effective date and time (ISO 8601, with timezone)' },
      {
        choice: 'overlap',
        label: 'Referral rewards',
        options: [
          { value: 'EXCLUSIVE', label: 'Do not stack with referral rewards' },
          { value: 'ALLOW_REFERRALS', label: 'Allow referral rewards too' },
        ],
      },
      { field: 'evidence', label: 'Owner approval reference' },
    ],
    needs: [],
    send: async ({ values, read }) => {
      const rate = read('rate');
      if (rate === undefined || !values.overlap) {
        throw new Error('Enter the approved rate and overlap rule.');
      }
      return recordSettlementPolicy({
        effectiveFrom: values.date,
        masterBps: Math.round(rate * 100),
        overlap: values.overlap,
        approvalReference: values.evidence,
      });
    },
  },
  {
    value: 'account',
    label: 'Check receiving account',
    controls: [
      {
        choice: 'owner',
        label: 'Owner',
        options: [
          { value: 'CUSTOMER', label: 'Personal seller' },
          { value: 'MASTER_AGENT', label: 'Master Agent business' },
        ],
      },
      { field: 'id', label: 'Owner reference' },
      {
        choice: 'provider',
        label: 'Provider',
        options: [
          { value: 'MTN', label: 'MTN' },
          { value: 'AIRTEL', label: 'Airtel' },
        ],
      },
      { field: 'phone', label: 'Verified receiving number' },
      { field: 'evidence', label: 'Independent ownership evidence reference' },
      {
        says: 'A different Finance administrator must confirm this account. Never enter the Agent’s personal number on behalf of a seller or business.',
      },
    ],
    needs: ['id'],
    send: ({ values }) =>
      recordReceivingAccount({
        owner: values.owner,
        ownerId: values.id,
        provider: values.provider,
        msisdn: values.phone,
        evidenceReference: values.evidence,
      }),
  },
  {
    value: 'confirm',
    label: 'Confirm receiving account',
    controls: [
      { field: 'id', label: 'Pending receiving account reference' },
      {
        says: 'Independently check the account owner and receiving number before approving. The submitting operator cannot approve.',
      },
    ],
    needs: ['id'],
    send: ({ values }) => approveReceivingAccount(values.id),
  },
  {
    value: 'listing',
    label: 'Approve seller listing',
    controls: [
      {
        choice: 'asset',
        label: 'Kind of listing',
        options: [
          { value: 'ASSET', label: 'Vehicle or property' },
          { value: 'ITEM', label: 'Personal item' },
        ],
      },
      { field: 'id', label: 'Listing reference' },
      { field: 'customer', label: 'Seller customer reference' },
      { field: 'version', label: 'Saved draft version' },
      { field: 'evidence', label: 'Seller identity, ownership and consent evidence reference' },
      {
        says: 'Approval applies to this saved draft only, for 24 hours. The normal publication checks still apply.',
      },
    ],
    needs: ['id', 'asset'],
    send: async ({ values, read }) => {
      const version = read('version');
      if (version === undefined) throw new Error('Enter the exact saved draft version.');
      return approveSellerListing(values.id, {
        customerId: values.customer,
        version,
        asset: values.asset === 'ASSET',
        evidenceReference: values.evidence,
      });
    },
  },
];
