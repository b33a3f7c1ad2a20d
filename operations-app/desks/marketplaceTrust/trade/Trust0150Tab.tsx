import { Stack } from '@vemora/ui';
import type { ComponentType } from 'react';
import { AuthenticityCases } from './AuthenticityCases';
import { CategoryRules } from './CategoryRules';
import { PromoCodes } from './PromoCodes';
import { TaxRules } from './TaxRules';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0150 = [
  { key: 'authenticity', label: 'Authenticity' },
  { key: 'tax', label: 'Tax rules' },
  { key: 'promotions', label: 'Promo codes' },
  { key: 'category-rules', label: 'Category rules' },
] as const;

const TOOLS = new Map<string, ComponentType>([
  ['authenticity', AuthenticityCases],
  ['tax', TaxRules],
  ['promotions', PromoCodes],
  ['category-rules', CategoryRules],
]);

/** Draws nothing for the tabs of other modules. */
export function Trust0150Tab({ tab }: { tab: string }) {
  const Tool = TOOLS.get(tab);
  return Tool ? (
    <Stack>
      <Tool />
    </Stack>
  ) : null;
}
