import { onboardingApi } from '../../account/onboardingApi';
import type { CompanyInvitation } from '../../account/onboardingRecords';
import { InvitationsCard } from '../company/InvitationsCard';

const roleOf = ({ role }: CompanyInvitation) =>
  role === 'ADMIN'
    ? 'a company admin'
    : 'a driver (your delivery partner account is linked to their fleet when you accept)';

/** A delivery company's invitations to drive for it or to run it. */
export const DeliveryCompanyInvitations = ({ onAccepted }: { onAccepted: () => void }) => (
  <InvitationsCard
    read={onboardingApi.deliveryInvitations}
    roleOf={roleOf}
    respond={onboardingApi.respondDeliveryInvitation}
    onAccepted={onAccepted}
    retryTestID="delivery-invitations-retry"
  />
);
