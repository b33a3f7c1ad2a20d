/*
 * Builds the shared catalogue from the seeded products, joins barcodes and other sellers to them
 * by product name, then appends the products that nobody offers yet. Later additions go through
 * the same method.
 */
import { BARCODES, NOT_OFFERED, OTHER_SELLERS } from '../data/catalogueProducts';
import type { MerchantId } from '../data/marketplace';
import { PRODUCTS } from '../data/products';

export interface CatalogueProduct {
  id: string;
  name: string;
  categoryId: string;
  barcode: string | null;
  sellers: { merchantId: MerchantId; published: boolean }[];
}

/** The products that merchants share, with who offers them. */
export class CatalogueProducts {
  all: CatalogueProduct[] = PRODUCTS.map(({ id, name, categoryId, merchantId }) => ({
    id,
    name,
    categoryId,
    barcode: BARCODES[name] ?? null,
    sellers: [
      { merchantId, published: true },
      ...(OTHER_SELLERS[name] ?? []).map(([other, published]) => ({
        merchantId: other,
        published,
      })),
    ],
  }));

  constructor() {
    for (const { name, categoryId } of NOT_OFFERED) this.add({ name, categoryId });
  }

  add(product: Pick<CatalogueProduct, 'name' | 'categoryId'> & Partial<CatalogueProduct>) {
    // Counts on, so 12 products make the next one product-13; a caller's own id wins, since the
    // spread comes last.
    const id = `product-${this.all.length + 1}`;
    this.all.push({ id, barcode: null, sellers: [], ...product });
  }
}
