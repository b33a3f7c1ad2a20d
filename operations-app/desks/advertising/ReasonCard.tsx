import { Card, Stack, TextInput, type TextInputProps, ThemedText } from '@vemora/ui';

interface Props {
  reason: Pick<TextInputProps, 'value' | 'onChangeText' | 'error'>;
  /** What the changes below it mean. */
  children: string;
}

/** Asks for the one reason that all changes of a tab are recorded with. */
export const ReasonCard = ({ reason, children }: Props) => (
  <Card padding="sm">
    <Stack gap={3}>
      <ThemedText variant="bodySmall">{children}</ThemedText>
      <TextInput label="Reason for the change" {...reason} />
    </Stack>
  </Card>
);
