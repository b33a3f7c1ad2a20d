import { Button } from '../../components/Button';
import type { AssistantConversation } from './AssistantConversation';
import { type ConversationState, canLoadOlder } from './conversationState';

interface Props {
  conversation: AssistantConversation;
  state: ConversationState;
}

/** What the worker can do about a conversation that is not whole. */
export function ConversationRemedies({ conversation, state }: Props) {
  return (
    <>
      {state.savedRequestFailed && (
        <Button variant="secondary" onPress={() => conversation.load()}>
          Retry saved AI request loading
        </Button>
      )}
      {state.loadFailed && (
        <Button variant="secondary" icon="refresh" onPress={() => conversation.load()}>
          Try loading chat again
        </Button>
      )}
      {state.needsRefresh !== undefined && (
        <Button variant="secondary" disabled={state.busy} onPress={() => conversation.refresh()}>
          Refresh conversation
        </Button>
      )}
      {state.cursor !== undefined && (
        <Button
          variant="secondary"
          icon="refresh"
          loading={state.loadingOlder}
          disabled={!canLoadOlder(state)}
          onPress={() => conversation.loadOlder()}
        >
          Earlier messages
        </Button>
      )}
    </>
  );
}
