/*
 * Sample applications of merchants who wait to be verified, joined with what the marketplace data
 * knows about them. Each applicant holds just the details handed in, while business name and ward
 * are looked up in MERCHANTS by the merchant's id. The list is a function, so the times are worked
 * out anew on each call.
 */
import type { MerchantVerification } from '../../../operations-app/api/marketplaceTrust/marketplaceTrust';
import { timeAgo } from '../ago';
import { MERCHANTS, type MerchantId } from './marketplace';

interface Applicant {
  merchant: MerchantId;
  registered: string;
  type: string;
  contact: string;
  /** Minutes since it was handed in. */
  ago: number;
}

/**
 * One applicant per merchant, because the id is built from it: 'merchant-9' becomes
 * 'verification-merchant-9', and a second entry would repeat that id.
 */
const APPLICANTS: Applicant[] = [
  {
    merchant: 'merchant-9',
    registered: 'Laroo General Supplies Ltd',
    type: 'LIMITED_COMPANY',
    contact: 'Patrick Ojok',
    ago: 140,
  },
  {
    merchant: 'merchant-4',
    registered: 'Kololo Foods',
    type: 'SOLE_TRADER',
    contact: 'Harriet Namutebi',
    ago: 1500,
  },
  {
    merchant: 'merchant-8',
    registered: 'Ankole Milk Cooperative',
    type: 'COOPERATIVE',
    contact: 'Gerald Tumwine',
    ago: 2900,
  },
];

export const VERIFICATIONS = (): MerchantVerification[] =>
  APPLICANTS.map(({ merchant, registered, type, contact, ago }) => ({
    verification_id: `verification-${merchant}`,
    merchant_id: merchant,
    submitted_at: timeAgo(ago),
    merchant: {
      business_name: MERCHANTS[merchant].name,
      registered_business_name: registered,
      business_type: type,
      contact_person: contact,
      address: `Main road, ${MERCHANTS[merchant].ward}`,
      locationWard: { name: MERCHANTS[merchant].ward },
    },
  }));
