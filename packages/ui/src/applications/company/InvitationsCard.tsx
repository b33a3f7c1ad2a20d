import type { CompanyInvitation } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { useActions } from '../useActions';

interface Props {
  invitations: readonly CompanyInvitation[];
  /** What somebody would be there: "a company admin". */
  roleOf: (invitation: CompanyInvitation) => string;
  respond: (memberId: string, accept: boolean) => Promise<unknown>;
  /** Called once the service has the answer. The host takes the invitation off its list. */
  onAnswered: (memberId: string, accepted: boolean) => void;
}

/** Invitations to work for a company, to accept or decline one at a time. Nothing where there are none. */
export function InvitationsCard({ invitations, roleOf, respond, onAnswered }: Props) {
  const { busy, error, run } = useActions();
  if (invitations.length === 0) return null;
  const answer = async (memberId: string, accept: boolean) => {
    const isSent = await run(memberId, () => respond(memberId, accept));
    if (isSent) onAnswered(memberId, accept);
  };
  return (
    <Card testID="company-invitations">
      <Stack>
        <ThemedText variant="heading">Invitations</ThemedText>
        {invitations.map((invitation) => {
          const { memberId, company } = invitation;
          return (
            <Stack key={memberId} gap={2} testID={`invitation-${memberId}`}>
              <ThemedText>{`${company} invited you as ${roleOf(invitation)}.`}</ThemedText>
              <Row gap={2}>
                <Button
                  size="sm"
                  loading={busy === memberId}
                  disabled={!!busy}
                  onPress={() => answer(memberId, true)}
                  testID={`invitation-accept-${memberId}`}
                >
                  Accept
                </Button>
                <Button
                  size="sm"
                  variant="secondary"
                  disabled={!!busy}
                  onPress={() => answer(memberId, false)}
                  testID={`invitation-decline-${memberId}`}
                >
                  Decline
                </Button>
              </Row>
            </Stack>
          );
        })}
        {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      </Stack>
    </Card>
  );
}
