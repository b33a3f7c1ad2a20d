import { Card, Section } from '@vemora/ui';
import type { CoveredCategory } from '../../../api/marketplaceTrust/listingAppeals';
import { Note } from '../../../desk-kit/layout/Note';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import type { ToolRow } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { Lines } from '../Lines';
import { categoryCoverage } from './queries';

const MINIMUM: ToolRow = {
  fields: {
    minimum: 'Minimum live offers for a category to show in Browse (empty = show every category)',
  },
  actions: [
    {
      label: 'Save minimum',
      method: 'PUT',
      path: '/operations/partners/merchant-accounts/settings/browse_category_minimum',
      // The note tells the minimum that holds.
      replaces: asSeen(categoryCoverage, ({ note }) => ({ note })),
      body: {
        value: {
          field: 'minimum',
          of: (form) => ({ minimumOffers: form.toSend('minimum', null) }),
        },
      },
    },
  ],
};

const percent = (figure?: number | null) => (typeof figure === 'number' ? `${figure}%` : '-');

function lineOf(category: CoveredCategory, place: number) {
  const { photo, brand, pack_size, description } = category.completeness_percent ?? {};
  const name = category.parent_id ? category.name : `${category.name} (top level)`;
  const hidden = category.shown_in_browse ? '' : ' - hidden in Browse';
  return {
    // Categories of different parents may have the same name.
    id: `${category.parent_id} ${category.name} ${place}`,
    line: `${name}: ${category.live_offers} live offers from ${category.merchants} merchant(s)${hidden} · photo ${percent(photo)}, brand ${percent(brand)}, pack size ${percent(pack_size)}, description ${percent(description)}`,
  };
}

/** How well each category is stocked. */
export function CategoryCoverage({ of: tools }: { of: Tools }) {
  const read = useRead(categoryCoverage);
  return (
    <>
      <Note>{read.data?.note}</Note>
      <Card>
        <ToolFields of={tools} {...MINIMUM} />
      </Card>
      <Section title="Categories">
        <DeskRead of={read} errorTitle="Could not load the coverage.">
          {({ categories }) => <Lines of={categories.map(lineOf)} none="No categories." />}
        </DeskRead>
      </Section>
    </>
  );
}
