import { Card, Stack, ThemedText } from '@vemora/ui';
import { ReasonField } from '../../desk-kit/decide/ReasonField';
import type { Reason } from '../../desk-kit/decide/useReason';

interface Props {
  of: Reason;
  /** What the changes below it mean. */
  children: string;
}

/** Asks for the one reason that all changes of a tab are recorded with. */
export const ReasonCard = ({ of: reason, children }: Props) => (
  <Card padding="sm">
    <Stack gap={3}>
      <ThemedText variant="bodySmall">{children}</ThemedText>
      <ReasonField of={reason} label="Reason for the change" />
    </Stack>
  </Card>
);
