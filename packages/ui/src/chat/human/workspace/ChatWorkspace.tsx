import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useIsWide } from '../../../layout/breakpoints';
import { EmptyState } from '../../../states/EmptyState';
import { useTheme } from '../../../theme/ThemeProvider';
import { spacing } from '../../../theme/tokens';
import type { ChatApi, ChatThreadData, ChatThreadMessage } from '../chatApi';
import { ChatInbox, type ChatInboxProps } from '../inbox/ChatInbox';
import { ChatThread } from '../thread/ChatThread';

export interface ChatWorkspaceProps extends ChatInboxProps {
  /** For conversations between two merchants. */
  pairApi?: ChatApi;
  onOpenOrder?: (thread: ChatThreadData) => void;
  /** @param pair The conversation is between two merchants. */
  renderThreadContext?: (thread: ChatThreadData, pair: boolean) => ReactNode;
  renderMessageContext?: (message: ChatThreadMessage, pair: boolean) => ReactNode;
}

interface Selection {
  id: string;
  pair: boolean;
}

/** A whole chat screen: the inbox, and beside it the open conversation where there is room. */
export function ChatWorkspace({
  pairApi,
  onOpenOrder,
  renderThreadContext,
  renderMessageContext,
  ...inbox
}: ChatWorkspaceProps) {
  const theme = useTheme();
  const wide = useIsWide('large');
  const [selection, setSelection] = useState<Selection>();

  if (!wide) {
    return (
      <View testID="chat-workspace" style={styles.fill}>
        <ChatInbox {...inbox} fill />
      </View>
    );
  }
  const { id, pair = false } = selection ?? {};
  return (
    <View testID="chat-workspace" style={[styles.fill, styles.panels]}>
      <View style={styles.inbox}>
        <ChatInbox
          {...inbox}
          fill
          selectedId={id}
          onOpen={(threadId) => setSelection({ id: threadId, pair: false })}
          onOpenMerchantPair={
            pairApi
              ? (threadId) => setSelection({ id: threadId, pair: true })
              : inbox.onOpenMerchantPair
          }
        />
      </View>
      <View style={[styles.thread, { borderColor: theme.border }]}>
        {id === undefined ? (
          <EmptyState
            icon="chats"
            title="Choose a conversation"
            description="Your chats with customers, partners and Vemora Support open here."
          />
        ) : (
          <ChatThread
            key={`${pair} ${id}`}
            api={(pair && pairApi) || inbox.api}
            threadId={id}
            queryScope={pair ? 'pair' : undefined}
            hideBack
            simple={inbox.simple && !inbox.directStartOnly}
            onBack={() => setSelection(undefined)}
            onOpenOrder={onOpenOrder}
            renderThreadContext={
              renderThreadContext && ((thread) => renderThreadContext(thread, pair))
            }
            renderMessageContext={
              renderMessageContext && ((message) => renderMessageContext(message, pair))
            }
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  panels: { flexDirection: 'row', gap: spacing(5) },
  inbox: { width: 380 },
  thread: { flex: 1, minWidth: 0, borderLeftWidth: 1, padding: spacing(5) },
});
