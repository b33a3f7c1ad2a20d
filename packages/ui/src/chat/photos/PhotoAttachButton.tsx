import { ChatIconButton } from '../composer/ChatIconButton';
import type { ChatPhotoGate } from './chatPhoto';

export interface PhotoAttachButtonProps {
  /** Without one the chat takes no photos, and no button is drawn. */
  gate?: ChatPhotoGate | null;
  onPress: () => void;
  disabled?: boolean;
}

export function PhotoAttachButton({ gate, onPress, disabled }: PhotoAttachButtonProps) {
  if (!gate) return null;
  if (gate.allowed) {
    return (
      <ChatIconButton
        icon="camera"
        label="Add a photo"
        onPress={onPress}
        disabled={disabled}
        testID="chat-photo-add"
      />
    );
  }
  return (
    <ChatIconButton
      icon="lock"
      label={`Photos are locked. ${gate.locked_reason ?? ''}`}
      disabled
      testID="chat-photo-locked"
    />
  );
}
