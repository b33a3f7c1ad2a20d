import { useQuery } from '@tanstack/react-query';
import { Card, ListGroup, ListRow, LoadError, SearchField, Section } from '@vemora/ui';
import { useState } from 'react';
import type { FoundProduct } from '../../../api/catalogueReview/catalogueDiagnostics';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { useSearchText } from '../../../desk-kit/read/useSearchText';
import { countOf } from '../../../desk-kit/words';
import { productSearch } from '../queries';
import { Impact } from './Impact';

const productWords = ({ category, gtin, offers }: FoundProduct): string =>
  `${category ?? ''}${gtin ? ` · ${gtin}` : ''} · ${countOf(offers, 'offer')}`;

/** Finds a product, and shows whom and what a change of it would touch. */
export function ProductImpact() {
  const [term, setTerm] = useState('');
  const search = useSearchText(term, setTerm);
  const { data: found, isError, error, refetch } = useQuery(productSearch(term));
  const { params, open } = usePlace('CatalogueDiagnostics');
  const { productId = '' } = params;
  return (
    <Card>
      <Section title="Who a product change affects">
        <SearchField
          label="Find a product"
          placeholder="Product name, ID or barcode"
          value={search.text}
          onChangeText={search.change}
          onSubmit={search.submit}
        />
        {term !== '' && isError && (
          <LoadError
            compact
            title="Could not search the products."
            error={error}
            onRetry={refetch}
          />
        )}
        {term !== '' && found && !isError && (
          <ListGroup>
            {found.items.map((product) => (
              <ListRow
                key={product.product_id}
                icon="tag"
                role="button"
                title={product.name}
                subtitle={productWords(product)}
                onPress={() => {
                  open({ productId: product.product_id });
                  search.change('');
                }}
              />
            ))}
            {found.items.length === 0 && <ListRow icon="search" title="No matching products" />}
          </ListGroup>
        )}
        {productId !== '' && <Impact productId={productId} />}
      </Section>
    </Card>
  );
}
