import { Button, formatDateTime, Stack } from '@vemora/ui';
import type { ModerationCase } from '../../../api/messagingModeration/commerceProtection';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { joined } from '../../../desk-kit/words';
import { Incident } from '../findings/Incident';
import { findingWords } from '../findings/incidentWords';
import { moderationCase } from '../queries';

interface Props {
  c: ModerationCase;
  held: boolean;
}

/** The incidents of a case, one of them open at a time. */
export function Incidents({ c, held }: Props) {
  const { flag_id: flagId } = c.flag;
  const { params, change, linkTo } = usePlace('MessagingModeration');
  return c.incidents.map((incident) => {
    const { incident_id: id, created_at, review_outcome } = incident;
    const isOpen = id === params.incidentId;
    return (
      <Stack key={id} gap={3}>
        <Button
          variant="secondary"
          size="sm"
          {...(isOpen
            ? { onPress: () => change({ incidentId: undefined }) }
            : linkTo({ incidentId: id }))}
        >
          {joined(
            `${isOpen ? 'Close' : 'Review'} evidence`,
            formatDateTime(created_at),
            findingWords(review_outcome).short,
          )}
        </Button>
        <KeptWhileHidden shown={isOpen}>
          <Incident
            incident={incident}
            of={moderationCase(flagId)}
            refresh={[['moderation-flag', flagId], 'moderation-flags']}
            held={held}
          />
        </KeptWhileHidden>
      </Stack>
    );
  });
}
