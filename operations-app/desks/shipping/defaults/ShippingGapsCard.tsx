import { Button, Card, Section, Stack, ThemedText } from '@vemora/ui';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { shippingGaps } from '../queries';
import { gapWords } from './coverageWords';

const ABOUT =
  'Leaf categories with listings and no weight and/or size default anywhere above them. Resolve coverage gaps through ORVEL; merchant measurements are optional for ordinary listings.';

const GAPS_SHOWN = 50;

interface Props {
  /** Opens a category in the policy panel. */
  onPick: (categoryId: string) => void;
}

/** The categories of which weight or size are still missing. */
export function ShippingGapsCard({ onPick }: Props) {
  const gaps = useRead(shippingGaps);
  // A failure is no zero.
  const total = gaps.data || !gaps.isError ? ` (${gaps.data?.total ?? 0})` : '';
  return (
    <Card>
      <Section title={`Categories without a size default${total}`} description={ABOUT}>
        <DeskRead of={gaps} compact errorTitle="Could not load the categories.">
          {({ categories }) => (
            <Stack gap={2}>
              {categories.slice(0, GAPS_SHOWN).map((gap) => (
                <ActionsBeside
                  key={gap.categoryId}
                  actions={
                    <Button
                      size="sm"
                      variant="secondary"
                      accessibilityLabel={`Open ${gap.name}`}
                      onPress={() => onPick(gap.categoryId)}
                    >
                      Open
                    </Button>
                  }
                >
                  <ThemedText>{gapWords(gap)}</ThemedText>
                </ActionsBeside>
              ))}
            </Stack>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
