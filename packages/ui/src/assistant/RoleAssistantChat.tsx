import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChatComposer } from '../chat/composer/ChatComposer';
import { ChatIconButton } from '../chat/composer/ChatIconButton';
import type { DraftPhoto } from '../chat/photos/chatPhoto';
import { InlineAlert } from '../components/InlineAlert';
import { pickImage } from '../media/pickImage';
import { errorMessage } from '../states/errorMessage';
import { useOneAtATime } from '../states/useOneAtATime';
import { AssistantMessages, type AssistantMessagesProps } from './AssistantMessages';
import { AttachedPhoto } from './AttachedPhoto';
import type { AssistantProposal } from './assistantThreadApi';
import { PendingTurn, type PendingTurnProps } from './PendingTurn';
import { ProposalReview } from './ProposalReview';
import { listenOnce, speechSupported } from './speechInput';

export interface RoleAssistantChatProps
  extends Omit<AssistantMessagesProps, 'onProposal' | 'busy'> {
  /** The text is trimmed, and empty when a photo goes alone. */
  onSend: (text: string, photo?: DraftPhoto) => void;
  /** The worker chose a proposal, and has confirmed it where that is asked for. */
  onProposal: (proposal: AssistantProposal) => void;
  /** Something is on its way: shows that the assistant thinks, and holds back the next message. */
  busy?: boolean;
  error?: string;
  placeholder?: string;
  allowImage?: boolean;
  allowVoice?: boolean;
  /** Proposals that change something are shown for review first. */
  confirmActions?: boolean;
  /** A message of which nobody knows whether it arrived. */
  pending?: PendingTurnProps['turn'];
  onRetry?: () => void;
  /** Gives back the pending message, to be written otherwise. Present where it was refused. */
  onTakeBack?: () => { text: string; photo?: DraftPhoto } | undefined;
  /** Locks the composer. */
  inputDisabled?: boolean;
  /** Locks the composer for as long as a message is pending. */
  pendingLocksComposer?: boolean;
  testID?: string;
}

/** A conversation with the assistant: draws it, and reports what the worker does. */
export function RoleAssistantChat({
  onSend,
  onProposal,
  busy = false,
  error,
  placeholder = 'Ask Vemora AI',
  allowImage = true,
  allowVoice = true,
  confirmActions = false,
  pending,
  onRetry,
  onTakeBack,
  inputDisabled = false,
  pendingLocksComposer = false,
  testID = 'role-assistant-chat',
  ...conversation
}: RoleAssistantChatProps) {
  const [text, setText] = useState('');
  const [photo, setPhoto] = useState<DraftPhoto>();
  const [inputError, setInputError] = useState<string>();
  const [reviewed, setReviewed] = useState<AssistantProposal>();
  const input = useOneAtATime();
  const locked = inputDisabled || pendingLocksComposer;

  const send = () => {
    const trimmed = text.trim();
    if (busy || locked || (!trimmed && !photo)) return;
    onSend(trimmed, photo);
    setText('');
    setPhoto(undefined);
  };

  const edit = () => {
    const taken = onTakeBack?.();
    if (!taken) return;
    setText((typed) => [taken.text, typed].filter(Boolean).join('\n'));
    setPhoto(taken.photo);
  };

  const take = (failed: string, read: () => Promise<void>) =>
    input.run(async () => {
      setInputError(undefined);
      await read().catch((failure) => setInputError(errorMessage(failure, failed)));
    });
  const addPhoto = () => take('Could not add that photo.', async () => setPhoto(await pickImage()));
  const listen = () =>
    take('Voice input failed.', async () => {
      const said = await listenOnce();
      if (said) setText((typed) => (typed ? `${typed} ${said}` : said));
    });

  const choose = (proposal: AssistantProposal) => {
    if (confirmActions && proposal.kind === 'endpoint') setReviewed(proposal);
    else onProposal(proposal);
  };

  return (
    <View testID={testID} style={[styles.column, conversation.fill && styles.fill]}>
      <AssistantMessages {...conversation} busy={busy} onProposal={choose} />
      {reviewed && (
        <ProposalReview
          proposal={reviewed}
          onConfirm={() => {
            setReviewed(undefined);
            onProposal(reviewed);
          }}
          onCancel={() => setReviewed(undefined)}
        />
      )}
      {pending && (
        <PendingTurn
          turn={pending}
          onRetry={onRetry}
          onEdit={onTakeBack && edit}
          retryDisabled={busy || inputDisabled}
        />
      )}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
      {inputError && <InlineAlert tone="alert">{inputError}</InlineAlert>}
      {photo && <AttachedPhoto onRemove={() => setPhoto(undefined)} />}
      <ChatComposer
        value={text}
        onChangeText={setText}
        onSend={send}
        placeholder={placeholder}
        busy={busy}
        disabled={locked}
        canSendEmpty={photo !== undefined}
        inputTestID="assistant-input"
        sendTestID="assistant-send"
        leading={
          <>
            {allowImage && (
              <ChatIconButton
                icon="camera"
                label="Add a photo"
                onPress={addPhoto}
                disabled={locked || busy}
                testID="assistant-photo"
              />
            )}
            {allowVoice && speechSupported() && (
              <ChatIconButton
                icon="volume"
                label="Speak your message"
                onPress={listen}
                disabled={locked || busy}
                testID="assistant-voice"
              />
            )}
          </>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  // What is missing above the composer must not let it rise.
  fill: { flex: 1, minHeight: 0, justifyContent: 'flex-end' },
});
