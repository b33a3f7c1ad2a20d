import { MessageScroller, type MessageScrollerHandle } from '@vemora/ui';
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { useWindowDimensions, View } from 'react-native';

interface Props<Message> {
  /** Oldest first. */
  of: readonly Message[];
  idOf: (message: Message) => string;
  /** Whether what its reader has sent isn't there yet. */
  isComing: boolean;
  /** In points, where the window has room for it. */
  maxHeight?: number;
  /** Draws one message. */
  children: (message: Message) => ReactNode;
}

const LEAST_HEIGHT = 240;
/** What stands around the messages: title, header and composer. */
const AROUND = 400;

/** The messages of a chat, which scroll inside the page. */
export function MessageArea<Message>({
  of: messages,
  idOf,
  isComing,
  maxHeight = Number.POSITIVE_INFINITY,
  children: draw,
}: Props<Message>) {
  const { height } = useWindowDimensions();
  const scroller = useRef<MessageScrollerHandle>(null);
  useLayoutEffect(() => {
    // Whoever was reading further up sees it arrive. What others write moves nobody.
    if (isComing) scroller.current?.toNewest(false);
  }, [isComing]);
  return (
    <MessageScroller
      ref={scroller}
      rows={messages.map((message) => ({ key: idOf(message), message }))}
      renderRow={({ message }) => (
        <View style={message !== messages[0] && { paddingTop: 12 }}>{draw(message)}</View>
      )}
      maxHeight={Math.min(maxHeight, Math.max(LEAST_HEIGHT, height - AROUND))}
    />
  );
}
