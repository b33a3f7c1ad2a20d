import { Card, Stack } from '@vemora/ui';
import type { ComponentType } from 'react';
import { pieces, whole } from '../../../desk-kit/form/kinds';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { KeyValueView } from '../../../desk-kit/record/KeyValueView';
import { type Tools, useTools } from '../../../desk-kit/tools/useTools';
import { CategoryCoverage } from './CategoryCoverage';
import { CategoryRequests } from './CategoryRequests';
import { ListingAppeals } from './ListingAppeals';
import { listingAnalytics } from './queries';
import { VariantValues } from './VariantValues';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0160 = [
  { key: 'listing-appeals', label: 'Listing appeals' },
  { key: 'variant-values', label: 'Variant values' },
  { key: 'category-requests', label: 'Category requests' },
  { key: 'listing-analytics', label: 'Listing analytics' },
  { key: 'category-coverage', label: 'Category coverage' },
] as const;

type Tool = ComponentType<{ of: Tools }>;

const ListingAnalytics = () => (
  <DeskRead of={useRead(listingAnalytics)} errorTitle="Could not load the analytics.">
    {(figures) => (
      <Card>
        <KeyValueView data={figures} />
      </Card>
    )}
  </DeskRead>
);

const TOOLS: Record<(typeof TABS_0160)[number]['key'], Tool> = {
  'listing-appeals': ListingAppeals,
  'variant-values': VariantValues,
  'category-requests': CategoryRequests,
  'listing-analytics': ListingAnalytics,
  'category-coverage': CategoryCoverage,
};

const KINDS = { aliases: pieces, dimensions: pieces, minimum: whole };

/** Draws nothing for the tabs of other modules. */
export function Listing0160Tab({ tab }: { tab: string }) {
  const known = TABS_0160.find(({ key }) => key === tab);
  return known ? <Listings key={tab} tab={tab} Tool={TOOLS[known.key]} /> : null;
}

function Listings({ tab, Tool }: { tab: string; Tool: Tool }) {
  const tools = useTools({ ids: 't160-', kinds: KINDS, refresh: [['ops0160', tab]] });
  return (
    <Stack>
      <Tool of={tools} />
    </Stack>
  );
}
