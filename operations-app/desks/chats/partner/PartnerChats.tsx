import { useIsFocused } from '@react-navigation/native';
import { Screen } from '@vemora/ui';
import { useState } from 'react';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useRead } from '../../../desk-kit/read/useRead';
import { partnerChats } from '../queries';
import { ChatList } from './ChatList';
import { ALL } from './chatFilter';
import { OpenChat } from './OpenChat';

/** Where a Partner Officer answers merchants, delivery partners, PUDO partners and customers. */
export function PartnerChats() {
  const focused = useIsFocused();
  const place = usePlace('PartnerChats');
  const openId = place.params.threadId;
  const [search, setSearch] = useState('');
  const [type, setType] = useState(ALL);
  // Goes on while a chat is open, so that the list is fresh on the way back.
  const chats = useRead({ ...partnerChats, enabled: focused });

  return (
    <Screen
      width={openId ? 'page' : 'reading'}
      title="Partner chats"
      subtitle="Merchants, Delivery Partners and PUDO Partners writing to their Partner Officer"
    >
      {openId ? (
        <OpenChat
          key={openId}
          threadId={openId}
          onBack={() => place.change({ threadId: undefined })}
        />
      ) : (
        <ChatList
          of={chats}
          search={search}
          onSearch={setSearch}
          type={type}
          onType={setType}
          linkTo={(threadId) => place.linkTo({ threadId })}
        />
      )}
    </Screen>
  );
}
