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
  edited: Partial<CodeFields>,
): ListingRuleChange {
  const codesEdited = Object.keys(codes).some((code) => code in edited);
  return {
    ...('dimensions' in edited && { variantDimensions: commaList(dimensions) }),
    ...('slug' in edited && { slug }),
    ...(codesEdited && { externalCodes: codes }),
  };
}
