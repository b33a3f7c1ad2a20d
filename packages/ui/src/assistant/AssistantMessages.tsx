import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ASSISTANT_NAME } from '../chat/assistantName';
import { ChatBubble } from '../chat/messages/ChatBubble';
import { TypingIndicator } from '../chat/messages/TypingIndicator';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { AssistantAuthor } from './AssistantAuthor';
import type { AssistantProposal } from './assistantThreadApi';
import { useConversationScroll } from './useConversationScroll';

export interface AssistantChatMessage {
  id: string;
  /** "INBOUND" is the worker's own; every other message is the assistant's. */
  direction: string;
  text: string;
  proposals?: readonly AssistantProposal[];
}

export interface AssistantMessagesProps {
  /** Oldest first. */
  messages: readonly AssistantChatMessage[];
  onProposal: (proposal: AssistantProposal) => void;
  busy: boolean;
  /** Takes all the height that there is. */
  fill?: boolean;
  /** Stands in place of the messages while there are none. */
  empty?: ReactNode;
  /** Stands above the oldest message. */
  intro?: ReactNode;
  /** Stays at what is read when older messages are put in front. */
  preserveHistoryPosition?: boolean;
}

const LEAST_HEIGHT = 240;
/** What stands around the messages where they don't fill the screen. */
const AROUND = 340;

export function AssistantMessages({
  messages,
  onProposal,
  busy,
  fill = false,
  empty,
  intro,
  preserveHistoryPosition = false,
}: AssistantMessagesProps) {
  const { height } = useWindowDimensions();
  const scrolling = useConversationScroll({
    oldest: messages[0]?.id,
    newest: messages.at(-1)?.id,
    holdsPlace: preserveHistoryPosition,
  });
  const hasMessages = messages.length > 0;
  if (!hasMessages && !busy && !(fill && (empty || intro))) return null;
  return (
    <ScrollView
      {...scrolling}
      nestedScrollEnabled
      keyboardShouldPersistTaps="handled"
      style={[
        fill ? styles.fill : { maxHeight: Math.max(LEAST_HEIGHT, height - AROUND) },
        preserveHistoryPosition && HELD_BY_HAND,
      ]}
      contentContainerStyle={styles.content}
    >
      {intro}
      {!hasMessages && !busy && empty}
      {messages.map((message) => (
        <Message key={message.id} message={message} onProposal={onProposal} />
      ))}
      {busy && <TypingIndicator label={`${ASSISTANT_NAME} is thinking…`} />}
    </ScrollView>
  );
}

interface MessageProps {
  message: AssistantChatMessage;
  onProposal: (proposal: AssistantProposal) => void;
}

function Message({ message, onProposal }: MessageProps) {
  const { id, direction, text, proposals = [] } = message;
  if (direction === 'INBOUND') return <ChatBubble mine>{text}</ChatBubble>;
  return (
    <ChatBubble mine={false}>
      <AssistantAuthor testID={`assistant-author-${id}`} />
      <ThemedText selectable>{text}</ThemedText>
      {proposals.length > 0 && (
        <View style={styles.proposals}>
          {proposals.map((proposal, index) => (
            <Button
              // biome-ignore lint/suspicious/noArrayIndexKey: one action may be offered twice, for two records.
              key={index}
              variant="secondary"
              size="sm"
              trailingIcon={proposal.kind === 'navigate' ? 'arrow-right' : undefined}
              onPress={() => onProposal(proposal)}
              testID={`proposal-${proposal.action}`}
            >
              {proposal.label}
            </Button>
          ))}
        </View>
      )}
    </ChatBubble>
  );
}

/** Some browsers hold the place too, and the view would move twice. */
const HELD_BY_HAND = Platform.OS === 'web' && ({ overflowAnchor: 'none' } as object);

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  content: { gap: 12 },
  proposals: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
});
