import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { factSections, type ListingFacts } from './factSections';

/** What the merchant says about a product, and what they left out. */
export function ListingFactsPresentation({ facts }: { facts: ListingFacts | null }) {
  const sections = factSections(facts);
  if (sections.length === 0) return null;
  return (
    <Stack gap={4}>
      {sections.map(({ title, lines, notes = [] }) => (
        <Stack key={title} gap={1}>
          <ThemedText variant="subheading" accessibilityRole="header">
            {title}
          </ThemedText>
          {lines.map((line, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a merchant may state the same twice
            <ThemedText key={index}>{line}</ThemedText>
          ))}
          {notes.map((note) => (
            <ThemedText key={note} variant="bodySmall" tone="muted">
              {note}
            </ThemedText>
          ))}
        </Stack>
      ))}
    </Stack>
  );
}
