import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { Card } from '../../components/Card';
import { ThemedText } from '../../components/Text';
import { TextInput } from '../../components/TextInput';

interface Props {
  reason: string;
  onReason: (reason: string) => void;
  busy: boolean;
  onSend: () => void;
  onCancel: () => void;
}

export function PhotoReportForm({ reason, onReason, busy, onSend, onCancel }: Props) {
  return (
    <Card style={styles.form}>
      <ThemedText variant="heading">Report this photo</ThemedText>
      <ThemedText tone="muted">
        Vemora staff will look at it and can remove it from the chat. The sender is not told who
        reported it.
      </ThemedText>
      <TextInput
        label="What is wrong with it? (optional)"
        value={reason}
        onChangeText={onReason}
        editable={!busy}
        maxLength={300}
        testID="chat-photo-report-reason"
      />
      <View style={styles.actions}>
        <Button variant="secondary" onPress={onCancel}>
          Cancel
        </Button>
        <Button variant="danger" loading={busy} onPress={onSend} testID="chat-photo-report-send">
          Report photo
        </Button>
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  form: {
    alignSelf: 'center',
    width: '92%',
    maxWidth: 440,
    gap: 12,
    marginBottom: 12,
  },
  actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: 8 },
});
