import { formatUgx } from '../../format/format';
import type { IconName } from '../../icons/iconNames';

// Amounts are decimal texts of shillings, times texts in ISO form.

/** Whether a person may refer people for rewards. */
export interface BdpOverview {
  /** Absent for those who never applied. */
  bdp?: { status: string; reviewNote?: string | null } | null;
}

export interface BdpDashboard {
  programme?: { active: boolean } | null;
  bdp: {
    /** One code for every kind of people. */
    universalInvite?: { code: string; link: string } | null;
    channels: readonly InviteChannel[];
  };
  /** How many joined through each channel. */
  countsByChannel?: Partial<Record<string, number>> | null;
  payouts?: { availableBalance?: string | null } | null;
  earnings: ReferralEarnings;
  referrals?: readonly Registration[] | null;
  notices?: readonly { notice_id: string; title: string; body: string }[];
}

export interface InviteChannel {
  channel: string;
  label: string;
  code?: string | null;
  link?: string | null;
}

interface Registration {
  referral_id: string;
  invite_channel: string;
  status?: string | null;
  registered_at?: string | null;
}

export interface ReferralEarnings {
  earned?: string | null;
  paid?: string | null;
  /** Earned, but not withdrawn. */
  pending?: string | null;
  /** Waits until the orders can no longer be returned. */
  pendingQualification?: string | null;
  /** Taken back after refunds. */
  reversed?: string | null;
  referrals?: readonly EarningReferral[] | null;
}

export interface EarningReferral {
  referral_id: string;
  referred_type: string;
  review_status?: string | null;
  status: string;
  earned?: string | null;
  pendingQualification?: string | null;
  window_ends_at?: string | null;
}

export const CHANNELS: readonly { channel: string; label: string; icon: IconName }[] = [
  { channel: 'CUSTOMER', label: 'Customers', icon: 'users' },
  { channel: 'MERCHANT', label: 'Merchants', icon: 'store' },
  { channel: 'DELIVERY_PARTNER', label: 'Delivery partners', icon: 'bike' },
  { channel: 'PUDO_PARTNER', label: 'PUDO partners', icon: 'package' },
];

const REFERRED_TYPE_LABEL: Partial<Record<string, string>> = {
  CUSTOMER: 'Customer',
  MERCHANT: 'Merchant Partner',
  RIDER: 'Delivery Partner',
  PUDO_PARTNER: 'PUDO Partner',
};

const REFERRAL_STATUS_LABEL: Partial<Record<string, string>> = {
  SIGNED_UP: 'Registered',
  ACTIVE: 'Live',
  EXPIRED: 'Period ended',
  REJECTED: 'Not eligible',
  INVITED: 'Invited',
};

export const referredPerson = (type: string): string => REFERRED_TYPE_LABEL[type] ?? 'Invitee';

export const registeredThrough = (channel: string): string =>
  REFERRED_TYPE_LABEL[channel === 'DELIVERY_PARTNER' ? 'RIDER' : channel] ?? 'Referral';

export const referralState = ({ review_status, status }: EarningReferral): string =>
  review_status === 'UNDER_REVIEW' ? 'Under review' : (REFERRAL_STATUS_LABEL[status] ?? status);

export const money = (amount: string | null | undefined): string => formatUgx(amount ?? 0);

/** In the device's own short form. */
export const shortDate = (time: string): string => new Date(time).toLocaleDateString();
