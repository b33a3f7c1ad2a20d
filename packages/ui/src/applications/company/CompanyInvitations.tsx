import { useEffect, useState } from 'react';
import { onboardingApi } from '../../account/onboardingApi';
import type { CompanyInvitation } from '../../account/onboardingRecords';
import { InvitationsCard } from './InvitationsCard';

function roleOf({ role, merchants = [] }: CompanyInvitation): string {
  if (role === 'ADMIN') return 'a company admin (all merchants)';
  const places = merchants === 'ALL' ? 'all merchants' : merchants.join(', ');
  return places ? `a worker at ${places}` : 'a worker';
}

/** A merchant company's invitations to work for it. They are read once, when the applicant's home opens. */
export function CompanyInvitations({ onAccepted }: { onAccepted: () => void }) {
  const [invitations, setInvitations] = useState<readonly CompanyInvitation[]>([]);
  useEffect(() => {
    // Whoever has none isn't troubled with a reading that failed: the way to apply stands below.
    onboardingApi.invitations().then(setInvitations, () => {});
  }, []);

  const drop = (memberId: string, accepted: boolean) => {
    setInvitations((now) => now.filter((invitation) => invitation.memberId !== memberId));
    if (accepted) onAccepted();
  };
  return (
    <InvitationsCard
      invitations={invitations}
      roleOf={roleOf}
      respond={onboardingApi.respondInvitation}
      onAnswered={drop}
    />
  );
}
