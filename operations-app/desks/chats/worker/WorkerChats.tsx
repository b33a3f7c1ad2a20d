import { useIsFocused } from '@react-navigation/native';
import { Screen, Stack, TOKENS } from '@vemora/ui';
import { useState } from 'react';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useRead } from '../../../desk-kit/read/useRead';
import { workerChats } from '../queries';
import { ChatList } from './ChatList';
import { OpenChat } from './OpenChat';
import { StartChat } from './StartChat';

/** Where workers write to each other, and to themselves. */
export function WorkerChats() {
  const focused = useIsFocused();
  const place = usePlace('WorkerChats');
  const openId = place.params.threadId;
  const [search, setSearch] = useState('');
  // Goes on while a chat is open, so that the list is fresh on the way back.
  const chats = useRead({ ...workerChats, enabled: focused });

  return (
    <Screen title="Worker chats" subtitle="Message any Vemora worker, or yourself (notes to self)">
      <ListOrRecord
        opened={openId}
        list={
          <Stack gap={5} style={{ width: '100%', maxWidth: TOKENS.width.reading }}>
            <StartChat
              search={search}
              onSearch={setSearch}
              onStarted={(threadId) => {
                setSearch('');
                place.open({ threadId });
              }}
            />
            <ChatList of={chats} linkTo={(threadId) => place.linkTo({ threadId })} />
          </Stack>
        }
      >
        {openId && (
          <OpenChat threadId={openId} onBack={() => place.change({ threadId: undefined })} />
        )}
      </ListOrRecord>
    </Screen>
  );
}
