import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, Row, SendOnEnter, Stack, TextInput, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { RecruitmentWorkerMatches } from '../../../api/recruitment/recruitmentRecords';
import { Note } from '../../../desk-kit/layout/Note';
import { recruitmentWorkers } from '../queries';
import { unreadText } from './recruitmentWords';

type Worker = RecruitmentWorkerMatches['workers'][number];

interface Props {
  label: string;
  onPick: (worker: Worker) => void;
  /** Ids of workers who aren't offered. */
  exclude?: readonly string[];
  editable?: boolean;
}

const MOST_OFFERED = 8;

/** Finds an active worker by name. */
export function WorkerPicker({ label, onPick, exclude = [], editable }: Props) {
  const [text, setText] = useState('');
  const searching = text.trim().length >= 2;
  const found = useQuery({ ...recruitmentWorkers(text), enabled: searching });
  const failed = searching && (found.isError || found.fetchStatus === 'paused');
  const matches =
    searching && !failed
      ? found.data?.workers.filter(({ operatorId }) => !exclude.includes(operatorId))
      : undefined;
  return (
    <Stack gap={2}>
      {/* Enter while searching must not send the form around it. */}
      <SendOnEnter>
        <TextInput
          label={label}
          helperText="Type at least two letters of the worker's name."
          value={text}
          onChangeText={setText}
          editable={editable}
          autoCorrect={false}
        />
      </SendOnEnter>
      {failed && <InlineAlert tone="alert">{unreadText(found.error)}</InlineAlert>}
      {matches?.length === 0 && (
        <ThemedText tone="muted">No active worker with that name.</ThemedText>
      )}
      {matches && matches.length > 0 && (
        <Row wrap gap={2}>
          <Note>Not chosen yet: press a name.</Note>
          {matches.slice(0, MOST_OFFERED).map((worker) => (
            <Button
              key={worker.operatorId}
              variant="secondary"
              size="sm"
              disabled={editable === false}
              accessibilityLabel={`Choose ${worker.name}`}
              onPress={() => {
                onPick({ operatorId: worker.operatorId, name: worker.name });
                setText('');
              }}
            >
              {worker.name}
            </Button>
          ))}
        </Row>
      )}
    </Stack>
  );
}
