import type { MerchantId } from './marketplace';

/** Who else sells a product, and whether it is on sale there. */
export const OTHER_SELLERS: Readonly<Record<string, [MerchantId, published: boolean][]>> = {
  'Cement, 50 kg': [['merchant-9', true]],
  'Cooking oil, 3 l': [
    ['merchant-2', true],
    ['merchant-8', false],
  ],
  'Rice, 10 kg': [['merchant-2', true]],
};

export const BARCODES: Readonly<Record<string, string>> = {
  'Cement, 50 kg': '6161100940017',
  'Cooking oil, 3 l': '6161101230285',
  'Phone charger': '6009705661420',
};

/** Products that the catalogue knows and nobody offers. */
export const NOT_OFFERED = [
  { name: 'Cement, white, 40 kg', categoryId: 'cement' },
  { name: 'Hoe without a handle', categoryId: 'hoes' },
];
