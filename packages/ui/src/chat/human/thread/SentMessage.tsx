import type { ReactNode } from 'react';
import { View } from 'react-native';
import { MessageText } from '../../messages/MessageText';
import { MessagePhotos } from '../../photos/MessagePhotos';
import type { ChatThreadMessage } from '../chatApi';

export interface PhotoActions {
  renew?: (photoId: string) => Promise<unknown>;
  report?: (photoId: string, reason: string) => Promise<unknown>;
}

interface Props {
  message: ChatThreadMessage;
  /** What the message is about. */
  context?: ReactNode;
  photoActions: PhotoActions;
  comfortable: boolean;
}

/** The inside of a message that holds more than a text. */
export function SentMessage({ message, context, photoActions, comfortable }: Props) {
  const { body, photos, mine } = message;
  return (
    <View style={{ gap: 8 }}>
      {context}
      <MessagePhotos
        photos={photos}
        mine={mine}
        onRefresh={photoActions.renew}
        onReport={photoActions.report}
      />
      {body !== '' && <MessageText comfortable={comfortable}>{body}</MessageText>}
    </View>
  );
}
