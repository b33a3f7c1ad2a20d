import { useNavigation } from '@react-navigation/native';
import { Button, Row } from '@vemora/ui';
import { startPartnerChat } from '../../../api/chats/partnerChats';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** @param type MERCHANT, RIDER, PUDO or PUDO_STATION. */
export function ChatWithPartner({ type, id }: { type: string; id: string }) {
  const { goTo } = useAppNavigation();
  const { isFocused } = useNavigation();
  const start = useWrite({
    send: () => startPartnerChat(type, id),
    done: null,
    // Asked again it opens the same chat, so there is nothing to be careful of.
    failed: refusalOr('The chat could not be opened.'),
  });
  const open = async () => {
    const started = await start.run();
    // Who went elsewhere meanwhile stays there.
    if (started && isFocused()) goTo('PartnerChats', { threadId: started.answer.thread_id });
  };
  return (
    <Row wrap gap={2}>
      <Button variant="secondary" size="sm" icon="chats" disabled={start.busy} onPress={open}>
        Chat with this partner
      </Button>
      <Outcome of={start} />
    </Row>
  );
}
