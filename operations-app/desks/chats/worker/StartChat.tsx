import { useQuery } from '@tanstack/react-query';
import { Stack, TextInput, ThemedText } from '@vemora/ui';
import { Fragment } from 'react';
import { startChat } from '../../../api/chats/workerChats';
import { Note } from '../../../desk-kit/layout/Note';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { workerDirectory } from '../queries';
import { PressableCard } from './PressableCard';
import { workerLine } from './workerLine';

interface Props {
  search: string;
  onSearch: (text: string) => void;
  onStarted: (threadId: string) => void;
}

/** Finds the worker to write to. */
export function StartChat({ search, onSearch, onStarted }: Props) {
  const found = useQuery(workerDirectory(search));
  const people = found.isError ? [] : (found.data ?? []);
  const start = useWrite({
    of: (operatorId) => operatorId,
    send: startChat,
    done: null,
    failed: refusalOr('The chat could not be opened.'),
  });
  const choose = async (operatorId: string) => {
    const started = await start.run(operatorId);
    if (started) onStarted(started.answer.threadId);
  };
  return (
    <Stack gap={2}>
      <TextInput
        label="Start a chat: type a worker's name (or your own)"
        value={search}
        onChangeText={onSearch}
        autoCorrect={false}
        testID="wc-search"
      />
      {found.isSuccess && people.length === 0 && <Note>No matching workers.</Note>}
      {people.map(({ operatorId, name, title, cityName }) => (
        <Fragment key={operatorId}>
          <PressableCard
            disabled={start.busy}
            onPress={() => choose(operatorId)}
            testID={`wc-person-${operatorId}`}
          >
            <ThemedText>{workerLine(name, title, cityName)}</ThemedText>
          </PressableCard>
          <Outcome of={start} about={operatorId} />
        </Fragment>
      ))}
    </Stack>
  );
}
