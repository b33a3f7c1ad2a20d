import { queryOptions } from '@tanstack/react-query';
import {
  getIdentityCheck,
  type IdentityOwner,
  listIdentityChecks,
} from '../../api/identity/identityReview';

declare global {
  interface ReadFamilies {
    'identity-review-queue': true;
    'identity-review': true;
  }
}

/** Read anew at every showing: nobody decides on an older copy. */
const NEVER_KEPT = { staleTime: 0, gcTime: 0 } as const;

export const identityQueue = (who: IdentityOwner, status: string) =>
  queryOptions({
    queryKey: ['identity-review-queue', who, status],
    queryFn: () => listIdentityChecks(who, status),
    // Whoever comes back from a decision must not find its check waiting still.
    meta: { oldAnswer: 'goes when read again' },
    ...NEVER_KEPT,
  });

export const identityCheck = (who: IdentityOwner, checkId: string) =>
  queryOptions({
    queryKey: ['identity-review', who, checkId],
    queryFn: () => getIdentityCheck(who, checkId),
    ...NEVER_KEPT,
  });
