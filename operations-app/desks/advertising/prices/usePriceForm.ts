import type { AdPlacement, NewAdPrice } from '../../../api/advertising/advertising';
import { amountText, needed, whole } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { textToSend } from '../../../desk-kit/typedValues';
import { PRICED_VERTICALS } from '../adVocabulary';
import { adPrices } from '../queries';

export const NEW_PRICE = {
  vertical: 'B2C',
  productCode: '',
  placementCode: '',
  billingModel: 'CPC',
  unit: 'CLICK',
  minPrice: '',
  maxPrice: '',
  defaultPrice: '',
  durationDays: '',
  packageCode: '',
  reason: '',
};

type PriceDraft = typeof NEW_PRICE;

const KINDS = {
  minPrice: needed(amountText),
  maxPrice: needed(amountText),
  defaultPrice: amountText,
  durationDays: whole,
  reason: needed(),
};

export function usePriceForm() {
  const form = useForm(NEW_PRICE, { kinds: KINDS, once: true });
  // Each part of Vemora has a list of its own, and another one may be chosen.
  for (const { value } of PRICED_VERTICALS) form.restsOn(adPrices(value, false));
  return form;
}

export type PriceDraftForm = ReturnType<typeof usePriceForm>;

/** What a placement of the Home screen is mostly priced as; prices and reason stay as they were typed. */
export const homePriceOf = ({ placementCode, vertical, productCodes }: AdPlacement) => ({
  vertical,
  placementCode,
  productCode: productCodes[0] ?? '',
  billingModel: 'CPC',
  unit: 'CLICK',
  durationDays: '',
  packageCode: '',
});

/** Blank is every product, every placement, no default price and no package. */
export const priceToSend = (draft: PriceDraft): NewAdPrice => ({
  ...draft,
  productCode: textToSend(draft.productCode, null),
  placementCode: textToSend(draft.placementCode, null),
  defaultPrice: textToSend(draft.defaultPrice, null),
  durationDays: textToSend(draft.durationDays, null),
  packageCode: textToSend(draft.packageCode, null),
});
