import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Card } from '../components/Card';
import { Overlay } from '../components/Overlay';
import { ThemedText } from '../components/Text';

export interface ChatSupportDialogProps {
  open: boolean;
  onClose: () => void;
  title?: string;
  children?: ReactNode;
}

/** The sheet in which people ask the platform's support for help. */
export function ChatSupportDialog({
  open,
  onClose,
  title = 'Get help from Vemora',
  children,
}: ChatSupportDialogProps) {
  if (!open) return null;
  return (
    <Overlay
      name={title}
      backdrop="rgba(10, 25, 47, 0.38)"
      backdropLabel="Close"
      onBackdropPress={onClose}
      onRequestClose={onClose}
    >
      <Card elevation="raised" testID="chat-support-dialog" style={styles.sheet}>
        <ThemedText variant="heading">{title}</ThemedText>
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={styles.body}
          contentContainerStyle={styles.content}
        >
          {children}
        </ScrollView>
      </Card>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  sheet: { width: '92%', maxWidth: 360, maxHeight: '92%', gap: 12 },
  // The margins leave room for focus rings.
  body: { flexGrow: 0, flexShrink: 1, margin: -4 },
  content: { padding: 4, gap: 12 },
});
