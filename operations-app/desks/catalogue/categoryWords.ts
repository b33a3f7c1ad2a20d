import type { Tone } from '@vemora/ui';
import type { CatalogueNode, SalesChannel } from '../../api/catalogue/catalogue';
import { joined } from '../../desk-kit/words';

export const LEVELS: Readonly<Record<CatalogueNode['level'], string>> = {
  1: 'Category',
  2: 'Subcategory',
  3: 'Sub-subcategory',
};

export const CHANNELS: readonly { value: SalesChannel; label: string }[] = [
  { value: 'B2C', label: 'B2C' },
  { value: 'B2B', label: 'B2B' },
  { value: 'C2C', label: 'C2C' },
];

/** The states in which buyers don't find a category. */
export const OUT_OF_SIGHT: Readonly<
  Partial<Record<CatalogueNode['status'], { label: string; tone: Tone }>>
> = {
  ARCHIVED: { label: 'Archived', tone: 'alert' },
  DRAFT: { label: 'Draft', tone: 'info' },
  HIDDEN: { label: 'Hidden', tone: 'warning' },
};

export const categoryLine = (node: CatalogueNode): string =>
  joined(
    LEVELS[node.level],
    node.channels.join(' '),
    `${node.merchant_listings} shop listings`,
    `${node.c2c_listings} personal`,
    node.bands ? `${node.bands} bands` : '',
    node.child_count ? `${node.child_count} inside` : '',
  );
