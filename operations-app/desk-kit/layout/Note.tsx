import { ThemedText } from '@vemora/ui';

interface Props {
  /** Without a text there is no line. */
  children: string | null | undefined;
}

/** A quiet line beside the work: what one should know, or what is only told. */
export const Note = ({ children: text }: Props) =>
  text ? (
    <ThemedText variant="bodySmall" tone="muted">
      {text}
    </ThemedText>
  ) : null;
