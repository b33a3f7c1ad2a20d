import { type ReactNode, useId, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTheme } from '../theme/ThemeProvider';
import { accentColor } from './accent';
import { Button, type ButtonProps, type ButtonVariant } from './Button';
import { Card } from './Card';
import { hasContent } from './hasContent';
import { Overlay } from './Overlay';
import { TextOrElement, ThemedText } from './Text';

export interface ConfirmDialogProps {
  open: boolean;
  title: string;
  /** A text or elements. */
  body?: ReactNode;
  /** The id of what says in a body of elements what will happen. */
  wordsId?: string;
  confirmLabel?: string;
  confirmVariant?: ButtonVariant;
  /** The confirmed action is running. */
  busy?: boolean;
  confirmDisabled?: boolean;
  onConfirm: () => void;
  /** Also called by the platform's back request, which may come while the dialog is busy. */
  onCancel: () => void;
}

export function ConfirmDialog({
  open,
  title,
  body,
  wordsId,
  confirmLabel = 'Confirm',
  confirmVariant = 'primary',
  busy = false,
  confirmDisabled = false,
  onConfirm,
  onCancel,
}: ConfirmDialogProps) {
  const theme = useTheme();
  const ownId = useId();
  if (!open) return null;
  return (
    <Overlay
      name={title}
      describedBy={wordsId ?? ownId}
      backdrop="rgba(0, 0, 0, 0.5)"
      onRequestClose={onCancel}
    >
      <Card elevation="raised" padding="lg" style={styles.card}>
        {/* A name in it may be without end: the buttons stay in sight all the same. */}
        <ThemedText variant="heading" numberOfLines={6}>
          {title}
        </ThemedText>
        {hasContent(body) && (
          <ScrollView
            keyboardShouldPersistTaps="handled"
            // Browsers let the keyboard scroll it, and draw the ring themselves.
            style={[styles.body, { outlineColor: accentColor(theme) }]}
            contentContainerStyle={styles.bodyContent}
          >
            <TextOrElement nativeID={ownId} tone="muted">
              {body}
            </TextOrElement>
          </ScrollView>
        )}
        <View style={styles.actions}>
          <Button variant="secondary" disabled={busy} onPress={onCancel}>
            Cancel
          </Button>
          <Button
            variant={confirmVariant}
            loading={busy}
            disabled={confirmDisabled}
            onPress={onConfirm}
          >
            {busy ? 'Saving…' : confirmLabel}
          </Button>
        </View>
      </Card>
    </Overlay>
  );
}

export interface ConfirmButtonProps extends Omit<ButtonProps, 'onPress'> {
  /** What the dialog says. Its confirm button is a dangerous one unless told otherwise. */
  confirm: Pick<ConfirmDialogProps, 'title' | 'body' | 'confirmLabel' | 'confirmVariant'>;
  /** Runs once the worker has confirmed. */
  onPress?: () => void;
}

export function ConfirmButton({ confirm, onPress, ...button }: ConfirmButtonProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button {...button} onPress={() => setOpen(true)} />
      <ConfirmDialog
        {...confirm}
        confirmVariant={confirm.confirmVariant ?? 'danger'}
        open={open}
        onCancel={() => setOpen(false)}
        onConfirm={() => {
          setOpen(false);
          onPress?.();
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  card: { width: 440, maxWidth: '92%', maxHeight: '92%', gap: 12 },
  // A long body scrolls between title and actions; the margins leave room for focus rings.
  body: { flexGrow: 0, flexShrink: 1, margin: -4 },
  bodyContent: { padding: 4, gap: 12 },
  actions: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'flex-end',
    gap: 8,
    marginTop: 8,
  },
});
