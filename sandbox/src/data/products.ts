/*
 * Turns the price lists of the merchants into one flat list of products, each with its merchant,
 * category and id. Ids are given by position at the end, so a product inserted early shifts the id
 * of every later one.
 */
import { MERCHANTS, type MerchantId } from './marketplace';

export interface Product {
  id: string;
  name: string;
  merchantId: MerchantId;
  /** In shillings. */
  price: number;
  categoryId: string;
}

/**
 * Looked up by the exact name in a merchant's `sells`. A name that differs by one character, or is
 * missing here, raises no error and lands in 'groceries'.
 */
const CATEGORY_OF: Readonly<Record<string, string>> = {
  'Rolex with two eggs': 'rolex-snacks',
  'Matoke with groundnut sauce': 'restaurants',
  'Pineapple, large': 'fruit',
  'Irish potatoes, 5 kg': 'potatoes-cassava',
  'Tomatoes, 1 kg': 'vegetables',
  'Cement, 50 kg': 'cement',
  'Paint, white, 4 l': 'paint',
  'Roast pork, half a kilo': 'grilled-meat',
  'Cassava chips': 'rolex-snacks',
  'Leather sandals': 'sandals',
  'School shoes': 'school-shoes',
  'Whole tilapia with chips': 'fish-dishes',
  'Mukene, fried': 'fish-dishes',
  'Phone charger': 'chargers',
  'Screen protector': 'screen-protectors',
  'Yoghurt, 1 l': 'yoghurt',
  'Ghee, 500 g': 'ghee',
  'Rice, 10 kg': 'rice-flour',
  'Cooking oil, 3 l': 'cooking-oil',
};

/** Everything that the merchants sell: `product-1` and on, in the merchants' order. */
export const PRODUCTS: readonly Product[] = Object.entries(MERCHANTS)
  .flatMap(([merchantId, { sells }]) =>
    Object.entries<number>(sells).map(([name, price]) => ({
      name,
      price,
      merchantId: merchantId as MerchantId,
      categoryId: CATEGORY_OF[name] ?? 'groceries',
    })),
  )
  .map((product, index) => ({ id: `product-${index + 1}`, ...product }));
