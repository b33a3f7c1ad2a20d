import type { CompanyInvitation } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { Row, Stack } from '../../layout/Arrange';

function workOf({ role, merchants }: CompanyInvitation): string {
  if (role === 'ADMIN') return 'Manage pickup points';
  if (merchants === 'ALL') return 'Work at all pickup points';
  return `Work at ${merchants?.join(', ') || 'assigned pickup points'}`;
}

interface Props {
  invitations: readonly CompanyInvitation[];
  disabled: boolean;
  onRespond: (memberId: string, accept: boolean) => void;
}

/** Companies that would like the applicant to work for them. */
export const WorkInvitations = ({ invitations, disabled, onRespond }: Props) => (
  <Card testID="company-invitations">
    <Stack>
      <ThemedText variant="heading">Work invitations</ThemedText>
      {invitations.map((invitation) => {
        const { memberId, company } = invitation;
        return (
          <Stack key={memberId} gap={3} testID={`invitation-${memberId}`}>
            <Row align="flex-start">
              <Icon name="users" />
              <Stack gap={1} style={{ flex: 1 }}>
                <ThemedText variant="subheading">{company}</ThemedText>
                <ThemedText>{workOf(invitation)}</ThemedText>
              </Stack>
            </Row>
            <Button
              size="lg"
              block
              disabled={disabled}
              onPress={() => onRespond(memberId, true)}
              testID={`invitation-accept-${memberId}`}
            >
              Accept invitation
            </Button>
            <Button
              variant="secondary"
              block
              disabled={disabled}
              onPress={() => onRespond(memberId, false)}
              testID={`invitation-decline-${memberId}`}
            >
              Decline
            </Button>
          </Stack>
        );
      })}
    </Stack>
  </Card>
);
