/*
 * Sample material for the work on listings: appeals against restrictions, variant values and
 * requests about categories. Each list is a function that builds new objects on every call, so a
 * caller that edits its copy leaves the next one alone. Product and shop names are looked up in
 * the shared tables by id.
 */
import type {
  CategoryRequest,
  ListingAppeal,
  VariantValue,
} from '../../../operations-app/api/marketplaceTrust/listingAppeals';
import { DAY, timeAgo } from '../ago';
import { MERCHANTS } from './marketplace';
import { PRODUCTS } from './products';

/**
 * Goes from the product to its merchant to find both names. An id without a product does not
 * throw: the id is kept and both names are undefined.
 */
const merchantProductOf = (productId: string) => {
  const product = PRODUCTS.find(({ id }) => id === productId);
  return {
    merchant_product_id: productId,
    merchantProduct: {
      product: { name: product?.name },
      merchant: { business_name: product && MERCHANTS[product.merchantId].name },
    },
  };
};

export const LISTING_APPEALS = (): ListingAppeal[] => [
  {
    ...merchantProductOf('product-14'),
    appeal_id: 'listing-appeal-1',
    status: 'APPEAL_SUBMITTED',
    submitted_at: timeAgo(200),
    explanation: 'The charger has a certificate. I have added a photo of it.',
    correction_note: 'New photo of the label',
    restriction: {
      decision_reason_code: 'MISSING_INFORMATION',
      merchant_message: 'Show the safety certificate of this charger.',
      review_note: 'No certificate on file',
    },
  },
  {
    ...merchantProductOf('product-7'),
    appeal_id: 'listing-appeal-2',
    status: 'UNDER_REVIEW',
    submitted_at: timeAgo(2 * DAY),
    explanation: 'Paint is sold everywhere in Kisenyi.',
    correction_note: null,
    restriction: {
      decision_reason_code: null,
      merchant_message: 'This listing is not allowed.',
      review_note: null,
    },
  },
];

/**
 * A size carries a size system and a category, which the colours leave out. One value is inactive,
 * so both states occur.
 */
export const VARIANT_VALUES = (): VariantValue[] => [
  {
    value_id: 'variant-1',
    dimension: 'COLOR',
    label: 'Navy',
    aliases: ['dark blue'],
    active: true,
  },
  {
    value_id: 'variant-2',
    dimension: 'SIZE',
    size_system: 'EU',
    label: '42',
    category_id: 'shoes',
    aliases: [],
    active: true,
  },
  { value_id: 'variant-3', dimension: 'COLOR', label: 'Off-white', aliases: [], active: false },
];

/**
 * The added ids stand beside the names that are shown: productId is present just for the request
 * that moves a product, while categoryId is required for both kinds.
 */
export const CATEGORY_REQUESTS = (): (CategoryRequest & {
  productId?: string;
  categoryId: string;
})[] => [
  {
    suggestion_id: 'category-request-1',
    suggestion_type: 'NEW_CATEGORY',
    requested_name: 'Solar lamps',
    categoryId: 'electronics',
    suggestedCategory: { name: 'Electronics' },
    rationale: 'We sell eleven kinds of them.',
  },
  {
    suggestion_id: 'category-request-2',
    suggestion_type: 'MOVE_PRODUCT',
    productId: 'product-5',
    categoryId: 'vegetables',
    product: { name: PRODUCTS.find(({ id }) => id === 'product-5')?.name ?? '' },
    suggestedCategory: { name: 'Vegetables' },
    rationale: 'Customers look for it there.',
  },
];
