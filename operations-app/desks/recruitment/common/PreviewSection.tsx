import { Stack, ThemedText } from '@vemora/ui';

interface Props {
  title: string;
  /** Those that are missing are left out. */
  lines: readonly (string | null | undefined)[];
}

/** A part of a public page, left out where it has no text. */
export function PreviewSection({ title, lines }: Props) {
  const written = lines.filter(Boolean);
  return (
    written.length > 0 && (
      <Stack gap={1}>
        <ThemedText variant="subheading" accessibilityRole="header">
          {title}
        </ThemedText>
        <ThemedText>{written.join('\n')}</ThemedText>
      </Stack>
    )
  );
}
