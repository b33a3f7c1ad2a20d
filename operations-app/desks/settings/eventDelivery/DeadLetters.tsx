import { useQuery } from '@tanstack/react-query';
import {
  Button,
  Card,
  EmptyState,
  formatDateTime,
  LoadingSkeleton,
  Row,
  Stack,
  ThemedText,
} from '@vemora/ui';
import type { EventConsumer, EventDeadLetter } from '../../../api/settings/eventDelivery';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { joined } from '../../../desk-kit/words';
import { eventDeadLetters } from '../queries';

/** A replay that waits for its confirmation, with the words that ask for it. */
export interface AskedReplay {
  what: { deliveryIds: string[] } | { consumer: string };
  body: string;
}

interface Props {
  consumers: EventConsumer[];
  reason: Reason;
  /** A replay is being sent. */
  replaying: boolean;
  /** Asks for a replay, which is still to be confirmed. */
  onReplay: (replay: AskedReplay) => void;
}

/** Deliveries that have been given up, and their replay. */
export function DeadLetters({ consumers, reason, replaying, onReplay }: Props) {
  const letters = useQuery(eventDeadLetters);
  const listed = letters.isError ? undefined : letters.data;
  const mayReplay = reason.enough && !replaying;
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">Dead letters</ThemedText>
        <ThemedText tone="muted">
          A dead-lettered delivery is not retried until it is replayed. A replay never resends a
          delivered event.
        </ThemedText>
        <ReasonField of={reason} label="Reason for a replay (required)" />
        {letters.isLoading && <LoadingSkeleton />}
        <FailedReadNotice of={letters} compact title="Couldn't load the dead letters" />
        {listed?.length === 0 && <EmptyState compact icon="check-circle" title="No dead letters" />}
        {listed?.map((letter) => (
          <DeadLetter
            key={letter.deliveryId}
            letter={letter}
            mayReplay={mayReplay}
            onReplay={onReplay}
          />
        ))}
        <Row wrap gap={2}>
          {consumers
            .filter(({ counts }) => counts?.DEAD_LETTERED)
            .map(({ name }) => (
              <Button
                key={name}
                variant="secondary"
                disabled={!mayReplay}
                onPress={() =>
                  onReplay({
                    what: { consumer: name },
                    body: `Reopen every dead letter of ${name}.`,
                  })
                }
              >
                {`Replay all for ${name}`}
              </Button>
            ))}
        </Row>
      </Stack>
    </Card>
  );
}

interface DeadLetterProps extends Pick<Props, 'onReplay'> {
  letter: EventDeadLetter;
  mayReplay: boolean;
}

function DeadLetter({ letter, mayReplay, onReplay }: DeadLetterProps) {
  const label = `${letter.eventType} → ${letter.consumer}`;
  const about = joined(
    letter.aggregate,
    `${letter.attempts} attempts`,
    `v${letter.schemaVersion}`,
    letter.retentionClass,
    letter.replayCount > 0 && `replayed ${letter.replayCount}×`,
    letter.deadLetteredAt && formatDateTime(letter.deadLetteredAt),
  );
  return (
    <Stack gap={1}>
      <ThemedText variant="subheading">{label}</ThemedText>
      <ThemedText variant="bodySmall" tone="muted">
        {about}
      </ThemedText>
      {letter.lastError && (
        <ThemedText variant="bodySmall" tone="muted">
          {letter.lastError}
        </ThemedText>
      )}
      <Button
        variant="secondary"
        size="sm"
        accessibilityLabel={`Replay ${label}`}
        disabled={!mayReplay}
        onPress={() =>
          onReplay({
            what: { deliveryIds: [letter.deliveryId] },
            body: `Reopen ${label}. It is delivered on the next dispatch tick.`,
          })
        }
      >
        Replay
      </Button>
    </Stack>
  );
}
