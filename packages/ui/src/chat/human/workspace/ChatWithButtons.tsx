import { useState } from 'react';
import { Button } from '../../../components/Button';
import { InlineAlert } from '../../../components/InlineAlert';
import { Row, Stack } from '../../../layout/Arrange';
import { errorMessage } from '../../../states/errorMessage';
import { useOneAtATime } from '../../../states/useOneAtATime';
import type { ChatApi } from '../chatApi';

/** One party of a delivery. */
export interface ChatWithOption {
  /** Unique among the options. */
  label: string;
  with: string;
  facility?: string;
}

export interface ChatWithButtonsProps {
  client: Pick<ChatApi, 'open'>;
  fulfillmentGroupId?: string | null;
  options: readonly ChatWithOption[];
  onOpened: (threadId: string) => void;
}

/** Opens a chat with one of the parties of a delivery. */
export function ChatWithButtons({
  client,
  fulfillmentGroupId,
  options,
  onOpened,
}: ChatWithButtonsProps) {
  const [opening, setOpening] = useState<string>();
  const [error, setError] = useState<string>();
  const { busy, run } = useOneAtATime();
  if (!fulfillmentGroupId) return null;

  const open = (option: ChatWithOption) =>
    run(async () => {
      setError(undefined);
      setOpening(option.label);
      const { with: party, facility } = option;
      await client.open?.({ fulfillmentGroupId, with: party, facility }).then(
        (thread) => onOpened(thread.thread_id),
        (failure) => setError(errorMessage(failure, 'Chat is not available for this delivery.')),
      );
    });

  return (
    <Stack gap={2}>
      <Row wrap gap={2}>
        {options.map((option) => (
          <Button
            key={option.label}
            variant="secondary"
            size="sm"
            icon="message"
            loading={busy && opening === option.label}
            disabled={busy}
            onPress={() => open(option)}
            testID={`chat-with-${option.with.toLowerCase()}`}
          >
            {option.label}
          </Button>
        ))}
      </Row>
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
    </Stack>
  );
}
