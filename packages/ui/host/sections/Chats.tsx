/*
 * Lays out the parts of a chat: rows of a conversation list with different unread counts, then one
 * whole conversation with header, notice, messages and composer. The messages are fixed samples;
 * only the text being written is state.
 */
import { useState } from 'react';
import { ChatComposer } from '../../src/chat/composer/ChatComposer';
import { Avatar } from '../../src/chat/list/Avatar';
import { ConversationHeader } from '../../src/chat/list/ConversationHeader';
import { ConversationRow } from '../../src/chat/list/ConversationRow';
import { MerchantChatNotice } from '../../src/chat/MerchantChatNotice';
import { MessageList } from '../../src/chat/messages/MessageList';
import type { ChatListMessage } from '../../src/chat/messages/messageRows';
import { TypingIndicator } from '../../src/chat/messages/TypingIndicator';
import { Stack } from '../../src/layout/Arrange';
import { Example } from '../Example';
import { LONG_TEXT, nothing } from '../samples';

/**
 * One message of my own for each delivery state, with the state as its id. The index becomes the
 * last digit of the minute, so read is at 09:10 and failed at 09:14; an eleventh state would give
 * 09:110, which is no valid time.
 */
const ANSWERS = (['read', 'sent', 'sending', 'queued', 'failed'] as const).map(
  (state, minute): ChatListMessage => ({
    id: state,
    author: 'me',
    body: `This message is ${state}.`,
    createdAt: `2026-03-02T09:1${minute}:00Z`,
    state,
    onRetry: nothing,
    onEdit: nothing,
  }),
);

/**
 * Runs from oldest to newest and covers two dates, with the system message on the day before the
 * others. The question at 09:00 comes before the answers, which start at 09:10.
 */
const MESSAGES: ChatListMessage[] = [
  { id: 'join', author: 'system', body: 'Grace joined.', createdAt: '2026-03-01T08:00:00Z' },
  {
    id: 'question',
    author: 'them',
    senderLabel: 'Grace Namuli',
    context: 'Order 1042',
    body: LONG_TEXT,
    createdAt: '2026-03-02T09:00:00Z',
  },
  ...ANSWERS,
];

export function Chats() {
  // The composer's text is held here, and sending only empties it. Nothing is added to MESSAGES,
  // so the conversation stays the same.
  const [text, setText] = useState('');
  return (
    <Stack style={{ maxWidth: 480 }}>
      {[0, 3, 120].map((unread) => (
        <ConversationRow
          key={unread}
          title="Grace Namuli"
          preview={LONG_TEXT}
          time="09:15"
          unreadCount={unread}
          selected={unread === 3}
          avatar={<Avatar name="Grace Namuli" />}
          onPress={nothing}
        />
      ))}
      <Example title="A conversation" height={640}>
        <ConversationHeader
          title="Grace Namuli"
          subtitle="Customer"
          avatar={<Avatar name="Grace Namuli" />}
          onBack={nothing}
        />
        <MerchantChatNotice />
        <MessageList messages={MESSAGES} trailing={<TypingIndicator label="Grace is writing…" />} />
        <ChatComposer value={text} onChangeText={setText} onSend={() => setText('')} />
      </Example>
    </Stack>
  );
}
