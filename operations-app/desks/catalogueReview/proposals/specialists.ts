import type { CatalogueProposal } from '../../../api/catalogueReview/catalogueProposals';
import { healthProposal } from '../../../desk-kit/trade/healthCategories';
import { agriculturalProposal } from '../../../desk-kit/trade/specialistGoods';

/** Whose products are shown; the names are those of a focus. */
export const SPECIALISTS = {
  ALL: { label: 'All products', takes: () => true },
  HEALTH: { label: 'Health products', takes: healthProposal },
  FARM: { label: 'Agricultural supplies', takes: agriculturalProposal },
} satisfies Record<string, { label: string; takes: (proposal: CatalogueProposal) => boolean }>;

export type Specialist = keyof typeof SPECIALISTS;

export const specialistOf = (focus: string | undefined): Specialist =>
  focus === 'HEALTH' || focus === 'FARM' ? focus : 'ALL';
