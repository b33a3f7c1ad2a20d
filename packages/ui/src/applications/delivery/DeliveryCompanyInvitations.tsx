import { useState } from 'react';
import { onboardingApi } from '../../account/onboardingApi';
import type { CompanyInvitation } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { useFormOptions } from '../../onboarding/form/useFormOptions';
import { InvitationsCard } from '../company/InvitationsCard';

const roleOf = ({ role }: CompanyInvitation) =>
  role === 'ADMIN'
    ? 'a company admin'
    : 'a driver (your delivery partner account is linked to their fleet when you accept)';

/** A delivery company's invitations to drive for it or to run it. */
export function DeliveryCompanyInvitations({ onAccepted }: { onAccepted: () => void }) {
  // Read like the choices of a form: once, and again when somebody asks for it.
  const {
    options: invitations = [],
    error,
    retry,
  } = useFormOptions(onboardingApi.deliveryInvitations);
  const [answered, setAnswered] = useState<readonly string[]>([]);

  if (error) {
    return (
      <Button
        variant="secondary"
        icon="refresh"
        onPress={retry}
        testID="delivery-invitations-retry"
      >
        Retry company invitations
      </Button>
    );
  }
  return (
    <InvitationsCard
      invitations={invitations.filter(({ memberId }) => !answered.includes(memberId))}
      roleOf={roleOf}
      respond={onboardingApi.respondDeliveryInvitation}
      onAnswered={(memberId, accepted) => {
        setAnswered((now) => [...now, memberId]);
        if (accepted) onAccepted();
      }}
    />
  );
}
