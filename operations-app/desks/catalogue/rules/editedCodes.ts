import type { ListingRuleChange } from '../../../api/catalogue/catalogueRules';
import { commaList } from '../../../desk-kit/typedValues';

export interface CodeFields {
  dimensions: string;
  slug: string;
  google: string;
  gs1Gpc: string;
  unspsc: string;
}

/** Only what the worker has edited; the three codes go together. */
export function editedCodes(
  { dimensions, slug, ...codes }: CodeFields,
  touched: Partial<CodeFields>,
): ListingRuleChange {
  const codesEdited = Object.keys(codes).some((code) => code in touched);
  return {
    ...('dimensions' in touched && { variantDimensions: commaList(dimensions) }),
    ...('slug' in touched && { slug }),
    ...(codesEdited && { externalCodes: codes }),
  };
}
