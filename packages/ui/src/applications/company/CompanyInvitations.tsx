import { onboardingApi } from '../../account/onboardingApi';
import type { CompanyInvitation } from '../../account/onboardingRecords';
import { InvitationsCard } from './InvitationsCard';

function roleOf({ role, merchants }: CompanyInvitation): string {
  if (role === 'ADMIN') return 'a company admin (all merchants)';
  const places = merchants === 'ALL' ? 'all merchants' : merchants?.join(', ');
  return places ? `a worker at ${places}` : 'a worker';
}

/** A merchant company's invitations to work for it. */
export const CompanyInvitations = ({ onAccepted }: { onAccepted: () => void }) => (
  <InvitationsCard
    read={onboardingApi.invitations}
    roleOf={roleOf}
    respond={onboardingApi.respondInvitation}
    onAccepted={onAccepted}
  />
);
