import { ThemedText } from '@vemora/ui';

interface Props {
  /** It needs to be read; the others stand back. */
  matters?: boolean;
  /** Nothing is drawn where there is nothing to say. */
  children?: string | false | null;
}

/** One line of an order's record. */
export const Fact = ({ matters = false, children }: Props) =>
  children ? (
    <ThemedText variant={matters ? 'bodySmall' : 'caption'} tone={matters ? 'default' : 'muted'}>
      {children}
    </ThemedText>
  ) : null;
