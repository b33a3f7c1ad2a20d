import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { BackLink, type BackLinkProps } from '../layout/Screen';
import { SecuritySettings } from '../security/SecuritySettings';
import { LoadingSkeleton } from '../states/LoadingSkeleton';
import { AssistantWelcome } from './AssistantWelcome';
import type { AssistantProposal, AssistantThreadApi } from './assistantThreadApi';
import { ConversationRemedies } from './conversation/ConversationRemedies';
import { canSendNew, canStartNewChat, isInputHeld } from './conversation/conversationState';
import { useAssistantConversation } from './conversation/useAssistantConversation';
import { RoleAssistantChat, type RoleAssistantChatProps } from './RoleAssistantChat';

export interface StaffAssistantThreadProps
  extends Pick<RoleAssistantChatProps, 'allowImage' | 'allowVoice' | 'confirmActions' | 'intro'> {
  /** The same object for as long as the conversation is the same. */
  api: AssistantThreadApi;
  /** The worker's general conversation is shown where absent. */
  conversationId?: string;
  /** Stands in place of the conversation's own title. */
  title?: string;
  /** Does what a proposal asks for. Where it fails, its message is shown. */
  onProposal: (proposal: AssistantProposal) => unknown;
  /** The assistant explains, and proposes nothing. */
  guidanceOnly?: boolean;
  /** Stands under the title. */
  header?: ReactNode;
  /** Questions to begin with. */
  suggestions?: readonly string[];
  back?: BackLinkProps;
  /** Offers to begin a new chat. */
  newChat?: boolean;
}

/** One conversation with the assistant, as a whole screen. */
export function StaffAssistantThread({
  api,
  conversationId,
  title,
  onProposal,
  guidanceOnly = false,
  header,
  suggestions = [],
  back,
  newChat = false,
  ...view
}: StaffAssistantThreadProps) {
  const { conversation, state } = useAssistantConversation(api, conversationId);
  const { pending, messages } = state;
  const shown = guidanceOnly
    ? messages.map((message) => ({ ...message, proposals: [] }))
    : messages;

  return (
    <View testID="staff-assistant-thread" style={styles.column}>
      {back && <BackLink {...back} />}
      <View style={styles.titleRow}>
        <ThemedText variant="heading" aria-level={1} numberOfLines={2} style={styles.title}>
          {title || state.label || 'Vemora AI'}
        </ThemedText>
        {newChat && (
          <Button
            variant="secondary"
            size="sm"
            icon="plus"
            disabled={!canStartNewChat(state)}
            onPress={() => conversation.startNewChat()}
            testID="assistant-new-chat"
          >
            New chat
          </Button>
        )}
      </View>
      {header}
      <ConversationRemedies conversation={conversation} state={state} />
      <RoleAssistantChat
        {...view}
        fill
        messages={shown}
        onSend={(text, photo) => conversation.send(text, photo)}
        onProposal={(proposal) => conversation.carryOut(() => onProposal(proposal))}
        busy={state.busy}
        error={state.error}
        inputDisabled={isInputHeld(state)}
        pendingLocksComposer={pending !== undefined}
        preserveHistoryPosition={api.messagePage !== undefined}
        pending={pending && { text: pending.text, hasImage: pending.photo !== undefined }}
        onRetry={pending && (() => conversation.retry())}
        onTakeBack={pending && state.refused ? () => conversation.takeBack() : undefined}
        empty={
          state.loadFailed ? undefined : state.loading ? (
            <LoadingSkeleton rows={2} label="Loading the conversation" />
          ) : (
            <AssistantWelcome
              guidanceOnly={guidanceOnly}
              suggestions={suggestions}
              disabled={!canSendNew(state)}
              onChoose={(text) => conversation.send(text)}
            />
          )
        }
      />
      {state.showsLockSettings && (
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.lockSettings}>
          <SecuritySettings />
        </ScrollView>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: {
    flex: 1,
    // Leaves room to read in a low or enlarged window, whose page then scrolls; on a phone the keyboard takes its part.
    minHeight: Platform.OS === 'web' ? 240 : 0,
    width: '100%',
    maxWidth: 820,
    alignSelf: 'center',
    gap: 12,
  },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1, minWidth: 0 },
  /** The answer that leads here must stay in view. */
  lockSettings: { flexGrow: 0, maxHeight: '50%' },
});
