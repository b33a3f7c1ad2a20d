import { Stack, ThemedText, type ThemedTextProps } from '@vemora/ui';

interface Props extends Pick<ThemedTextProps, 'variant' | 'tone' | 'selectable'> {
  of: readonly string[];
  /** Said where there is none. */
  none?: string;
}

/** A line break in what a customer wrote begins no further record: what follows stands further in. */
const asOne = (text: string) => text.replaceAll('\n', '\n\u2003');

/** Records in a line each, as close as they can be read. */
export const Lines = ({ of: lines, none, variant, tone, selectable }: Props) => (
  <Stack gap={1}>
    {lines.map((line, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: lines may be alike, and hold nothing
      <ThemedText key={place} variant={variant} tone={tone} selectable={selectable}>
        {asOne(line)}
      </ThemedText>
    ))}
    {lines.length === 0 && none && (
      <ThemedText variant={variant} tone="muted">
        {none}
      </ThemedText>
    )}
  </Stack>
);
