import type { CompanyInvitation } from '../account/onboardingRecords';

/** Where they are listed: those of merchants, of pickup partners and of delivery companies. */
export const INVITATION_LISTS = [
  'company-invitations',
  'pudo-company-invitations',
  'delivery-company-invitations',
];

export interface Invited {
  /** By whom somebody is invited to work, by list. */
  invitations?: Record<string, CompanyInvitation[]>;
  /** Has accepted one, and may work now. */
  hasJoined?: boolean;
}

/** Lists the invitations at an address such as "/pudo-company-invitations", or takes the answer to one. */
export function answerInvitation(people: Invited, path: string): CompanyInvitation[] {
  const [, list = '', memberId, answer] = path.split('/');
  const invitations = people.invitations?.[list] ?? [];
  if (memberId === undefined) return invitations;
  const left = invitations.filter((invitation) => invitation.memberId !== memberId);
  people.invitations = { ...people.invitations, [list]: left };
  if (answer === 'accept') people.hasJoined = true;
  return left;
}
