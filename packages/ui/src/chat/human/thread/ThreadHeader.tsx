import { Button } from '../../../components/Button';
import { ChatIconButton } from '../../composer/ChatIconButton';
import { Avatar } from '../../list/Avatar';
import { ConversationHeader } from '../../list/ConversationHeader';
import type { ChatThreadData } from '../chatApi';
import { CHAT_KIND_AVATAR, shortOrderNumber } from '../chatKinds';
import { threadSubtitle } from './threadLabels';

interface Props {
  thread: ChatThreadData;
  simple: boolean;
  onBack?: () => void;
  onOpenOrder?: () => void;
  onDelete?: () => void;
}

export function ThreadHeader({ thread, simple, onBack, onOpenOrder, onDelete }: Props) {
  const { counterpart, counterpart_type, counterpart_avatar_url } = thread;
  return (
    <ConversationHeader
      title={counterpart}
      subtitle={threadSubtitle(thread, simple)}
      avatar={
        <Avatar
          name={counterpart}
          kind={CHAT_KIND_AVATAR[counterpart_type]}
          imageUrl={counterpart_avatar_url}
          size={simple ? 48 : 36}
        />
      }
      onBack={onBack}
      backLabel="Back to Chat"
      actions={
        <>
          {onOpenOrder && !simple && (
            <Button
              variant="secondary"
              size="sm"
              icon="package"
              onPress={onOpenOrder}
              testID="chat-open-order"
            >
              Open order
            </Button>
          )}
          {onDelete && (
            <ChatIconButton icon="trash" label="Delete this chat for me only" onPress={onDelete} />
          )}
        </>
      }
    />
  );
}

interface OpenOrderButtonProps {
  thread: ChatThreadData;
  onPress: () => void;
}

/** The way to the order in simple mode, which names it. */
export function OpenOrderButton({ thread, onPress }: OpenOrderButtonProps) {
  const number = thread.parcel_context?.order_number || shortOrderNumber(thread.order_id ?? '');
  return (
    <Button
      variant="secondary"
      block
      icon="package"
      onPress={onPress}
      testID="chat-open-order"
    >{`Open order ${number}`}</Button>
  );
}
