import { Card, ChatInbox, Stack } from '@vemora/ui';
import { useState } from 'react';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useOutcomePlace } from '../../../desk-kit/write/useWrite';
import { OpenPartnerChat } from './OpenPartnerChat';
import { partnerSupportChatApi } from './partnerSupportChatApi';

const WORDS = {
  show: 'Partner Support chats (merchants, delivery partners, PUDO partners)',
  hide: 'Hide partner Support chats',
};

/** What partners write to Support. Hiding it leaves the open conversation open. */
export function PartnerSupportChats() {
  const [threadId, setThreadId] = useState<string>();
  const outcome = useOutcomePlace();
  const openChat = (chosen: string) => {
    // What is still told here is about the last conversation.
    outcome.tell(undefined);
    setThreadId(chosen);
  };
  return (
    <Unfold words={WORDS}>
      <Card>
        <Stack gap={3}>
          {threadId ? (
            <OpenPartnerChat
              key={threadId}
              threadId={threadId}
              tellAt={outcome}
              onBack={() => setThreadId(undefined)}
            />
          ) : (
            <ChatInbox
              api={partnerSupportChatApi}
              queryKey={['partner-support-chats']}
              kinds={['SUPPORT']}
              title="Partner Support chats"
              onOpen={openChat}
            />
          )}
          <Outcome of={outcome} />
        </Stack>
      </Card>
    </Unfold>
  );
}
