import { useState } from 'react';
import type { CompanyInvitation } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Row, Stack } from '../../layout/Arrange';
import { useFormOptions } from '../../onboarding/form/useFormOptions';
import { answerNeverCame } from '../../payments/mayHaveGoneThrough';
import { useActions } from '../useActions';

interface Props {
  read: () => Promise<readonly CompanyInvitation[]>;
  /** What somebody would be there: "a company admin". */
  roleOf: (invitation: CompanyInvitation) => string;
  respond: (memberId: string, accept: boolean) => Promise<unknown>;
  onAccepted: () => void;
  /** Names the button for another reading. */
  retryTestID?: string;
}

/** Invitations to work for a company, to accept or decline one at a time. Nothing where there are none. */
export function InvitationsCard({ read, roleOf, respond, onAccepted, retryTestID }: Props) {
  // Read like the choices of a form: once, and again when somebody asks for it.
  const { options = [], error: unread, retry } = useFormOptions(read);
  const [answered, setAnswered] = useState<readonly string[]>([]);
  const { busy, error, run } = useActions();

  if (unread) {
    return (
      <Button variant="secondary" icon="refresh" onPress={retry} testID={retryTestID}>
        Retry company invitations
      </Button>
    );
  }
  const invitations = options.filter(({ memberId }) => !answered.includes(memberId));
  if (invitations.length === 0) return null;
  const answer = async (memberId: string, accept: boolean) => {
    const send = () =>
      respond(memberId, accept).catch((failure) => {
        // Then the account may be open all the same.
        if (accept && answerNeverCame(failure)) onAccepted();
        throw failure;
      });
    if (!(await run(memberId, send))) return;
    setAnswered((now) => [...now, memberId]);
    if (accept) onAccepted();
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
