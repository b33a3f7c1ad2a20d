import { useQuery } from '@tanstack/react-query';
import { Card, ChatInbox, Stack } from '@vemora/ui';
import { KeptWhileHidden } from '../../../desk-kit/layout/KeptWhileHidden';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { NamedRecord } from '../../../desk-kit/outcome/NamedRecord';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { partnerSupportChats } from '../queries';
import { OpenPartnerChat } from './OpenPartnerChat';
import { partnerSupportChatApi } from './partnerSupportChatApi';

const WORDS = {
  show: 'Partner Support chats (merchants, delivery partners, PUDO partners)',
  hide: 'Hide partner Support chats',
};

/** What partners write to Support. Hiding it leaves the open conversation open. */
export function PartnerSupportChats() {
  const { params, change, open } = usePlace('SupportQueue');
  const { threadId } = params;
  const names = useQuery({ ...partnerSupportChats, enabled: threadId !== undefined });
  const name = names.data?.find(({ id }) => id === threadId)?.title ?? 'The last conversation';
  return (
    <Unfold words={WORDS} startsOpen={threadId !== undefined}>
      <Card>
        <Stack gap={3}>
          {threadId && (
            <NamedRecord key={threadId} name={name}>
              <OpenPartnerChat threadId={threadId} onBack={() => change({ threadId: undefined })} />
            </NamedRecord>
          )}
          <KeptWhileHidden shown={!threadId}>
            <ChatInbox
              api={partnerSupportChatApi}
              queryKey={['partner-support-chats']}
              kinds={['SUPPORT']}
              title="Partner Support chats"
              onOpen={(id) => open({ threadId: id })}
            />
          </KeptWhileHidden>
        </Stack>
      </Card>
    </Unfold>
  );
}
