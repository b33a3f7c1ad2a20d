import { Card, ChoiceButtons, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { SalesChannel } from '../../../api/catalogue/catalogue';
import type { BuyerCategory } from '../../../api/catalogue/catalogueHealth';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { CHANNELS } from '../categoryWords';
import { buyerTree } from '../queries';

function sizeWords({ children }: BuyerCategory): string {
  const below = children.reduce((sum, child) => sum + child.children.length, 0);
  return `${children.length} subcategories · ${below} sub-subcategories`;
}

/** The categories that the buyers of one channel find. */
export function ChannelPreview() {
  const [channel, setChannel] = useState<SalesChannel>();
  return (
    <Card>
      <Section title="Preview as buyers see it">
        <ChoiceButtons
          label="Buyers in"
          options={CHANNELS}
          value={channel}
          onValueChange={(next) => setChannel(next === channel ? undefined : next)}
        />
        {channel && <BuyerTree channel={channel} />}
      </Section>
    </Card>
  );
}

function BuyerTree({ channel }: { channel: SalesChannel }) {
  const tree = useRead(buyerTree(channel));
  return (
    <DeskRead of={tree} compact errorTitle="Couldn't load what buyers see">
      {({ categories }) => (
        <Stack gap={1}>
          <RecordList plain of={categories} rowKey="id" empty="No categories.">
            {(category) => (
              <ThemedText variant="bodySmall">
                <ThemedText variant="label">{category.name}</ThemedText>
                {` ${sizeWords(category)}`}
              </ThemedText>
            )}
          </RecordList>
        </Stack>
      )}
    </DeskRead>
  );
}
