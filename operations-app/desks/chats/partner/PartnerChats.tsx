import { useIsFocused } from '@react-navigation/native';
import { type DraftPhoto, Screen, Stack, TOKENS } from '@vemora/ui';
import { useState } from 'react';
import { ListOrRecord } from '../../../desk-kit/layout/ListOrRecord';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { partnerChats } from '../queries';
import { ChatList } from './ChatList';
import { ALL } from './chatFilter';
import { OpenChat } from './OpenChat';

/** Where a Partner Officer answers merchants, delivery partners, PUDO partners and customers. */
export function PartnerChats() {
  const focused = useIsFocused();
  const place = usePlace('PartnerChats');
  const { threadId: openId, type = ALL } = place.params;
  const { search } = useQueue(place, { least: 1 });
  // Goes on while a chat is open, so that the list is fresh on the way back.
  const chats = useRead({ ...partnerChats, enabled: focused });
  /** By chat. */
  const [photos, setPhotos] = useState<Partial<Record<string, readonly DraftPhoto[]>>>({});

  return (
    <Screen
      title="Partner chats"
      subtitle="Merchants, Delivery Partners and PUDO Partners writing to their Partner Officer"
    >
      <ListOrRecord
        opened={openId}
        list={
          <Stack gap={5} style={{ width: '100%', maxWidth: TOKENS.width.reading }}>
            <ChatList
              of={chats}
              search={search}
              type={type}
              onType={(next) => place.change({ type: next })}
              linkTo={(threadId) => place.linkTo({ threadId })}
            />
          </Stack>
        }
      >
        {openId && (
          <OpenChat
            threadId={openId}
            keptPhotos={photos[openId]}
            onPhotos={(list) => setPhotos((all) => ({ ...all, [openId]: list }))}
            onBack={() => place.change({ threadId: undefined })}
          />
        )}
      </ListOrRecord>
    </Screen>
  );
}
