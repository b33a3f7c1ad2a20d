import { queryOptions } from '@tanstack/react-query';
import {
  getInviteEarnOverview,
  getInviteEarnSettings,
  getReferral,
  listAllocationExceptions,
  listBdps,
  listReferrals,
  listReferralWithdrawals,
} from '../../api/inviteEarn/inviteEarn';

declare global {
  interface ReadFamilies {
    'ie-overview': true;
    'ie-settings': true;
    'ie-bdps': true;
    'ie-referrals': true;
    'ie-referral': true;
    'ie-withdrawals': true;
    'ie-exceptions': true;
  }
}

export const inviteEarnOverview = queryOptions({
  queryKey: ['ie-overview'],
  queryFn: getInviteEarnOverview,
  meta: { oldAnswer: 'goes when failed' },
});

export const inviteEarnSettings = queryOptions({
  queryKey: ['ie-settings'],
  queryFn: getInviteEarnSettings,
  meta: { oldAnswer: 'goes when failed' },
});

/**
 * Read anew at every showing: nobody decides on an older copy.
 * @param page Counted from 0.
 */
export const bdps = (status: string, search: string, page: number) =>
  queryOptions({
    queryKey: ['ie-bdps', status, search, page],
    queryFn: () => listBdps(status, search, page),
    meta: { oldAnswer: 'goes when read again' },
    staleTime: 0,
    refetchOnMount: 'always',
    gcTime: 0,
  });

export const referrals = (programme: string, review: string) =>
  queryOptions({
    queryKey: ['ie-referrals', programme, review],
    queryFn: () => listReferrals(programme, review),
    meta: { oldAnswer: 'goes when failed' },
  });

export const referral = (referralId: string) =>
  queryOptions({
    queryKey: ['ie-referral', referralId],
    queryFn: () => getReferral(referralId),
    meta: { oldAnswer: 'goes when failed' },
  });

export const referralWithdrawals = queryOptions({
  queryKey: ['ie-withdrawals'],
  queryFn: listReferralWithdrawals,
  meta: { oldAnswer: 'goes when failed' },
});

export const allocationExceptions = queryOptions({
  queryKey: ['ie-exceptions'],
  queryFn: listAllocationExceptions,
  meta: { oldAnswer: 'goes when failed' },
});
