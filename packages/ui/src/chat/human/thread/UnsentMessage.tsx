import { Image, StyleSheet, View } from 'react-native';
import { Button } from '../../../components/Button';
import { ThemedText } from '../../../components/Text';
import { MessageText } from '../../messages/MessageText';
import type { PendingMessage } from './outboxState';

interface Props {
  message: PendingMessage;
  comfortable: boolean;
  /** Offered for a message that will never be taken. */
  onRemove?: () => void;
}

const photoState = ({ failed, mayHaveArrived }: PendingMessage): string => {
  if (!failed) return 'sending';
  return mayHaveArrived ? 'may have arrived' : 'not sent';
};

/** The inside of an unsent message that holds more than a text. */
export function UnsentMessage({ message, comfortable, onRemove }: Props) {
  const { body, previews = [], failed, reason } = message;
  return (
    <View style={styles.column}>
      {previews.length > 0 && (
        <View style={styles.photos}>
          {previews.map((address, index) => (
            <Image
              // biome-ignore lint/suspicious/noArrayIndexKey: the same photo may be there twice.
              key={index}
              source={{ uri: address }}
              accessible
              accessibilityRole="image"
              accessibilityLabel={`Photo ${index + 1} ${photoState(message)}`}
              style={styles.photo}
            />
          ))}
        </View>
      )}
      {body !== '' && <MessageText comfortable={comfortable}>{body}</MessageText>}
      {failed && reason && (
        <ThemedText variant="bodySmall" tone="alert">
          {reason}
        </ThemedText>
      )}
      {onRemove && (
        <Button variant="secondary" size="sm" icon="trash" onPress={onRemove}>
          Remove not sent
        </Button>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  photo: { width: 72, height: 72, borderRadius: 8 },
});
