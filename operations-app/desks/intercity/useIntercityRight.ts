import type { WorkforceProfile } from '../../api/workforceProfile';
import { useLast } from '../../desk-kit/read/useLast';
import { canUsePartnerModule, useWorkspaceAccess } from '../../desk-kit/workspaceAccess';

type Rule = (profile: WorkforceProfile) => boolean;

export const mayReassignParcels: Rule = (profile) =>
  canUsePartnerModule(profile, 'DELIVERY_PARTNERS');

/** Item classes hold for the whole country, so nobody sets them from a city. */
export const mayEditItemClasses: Rule = (profile) =>
  canUsePartnerModule(profile, 'POLICIES') && profile.scope?.level !== 'CITY';

export interface Right {
  /** The fields show. While that can't be told they stay as they were, for what was typed into them. */
  shown: boolean;
  /** The worker may send them now. */
  inForce: boolean;
}

/** Whether the worker may do something on this desk. */
export function useIntercityRight(rule: Rule): Right {
  const { me, meNow } = useWorkspaceAccess();
  return {
    shown: useLast(me && rule(me)) ?? false,
    inForce: meNow !== undefined && rule(meNow),
  };
}
