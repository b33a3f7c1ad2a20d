/*
 * Shows one seller's collection behind tabs, each with its own context, and reads through a query
 * client of its own. The tab key decides which listings, context and status filters
 * SellerCollection gets. Client and listings live at module level: made inside the component, they
 * would be new on each render and the cache would be lost.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { Tabs } from '../../src/components/Tabs';
import { Stack } from '../../src/layout/Arrange';
import { SellerCollection } from '../../src/sellerCollection/SellerCollection';
import { LISTING_CHANGES, sellerListings } from '../../src/testing/sellerListings';
import { usePageChoice } from '../pageChoice';
import { nothing } from '../samples';

const queries = new QueryClient();
const listings = sellerListings();
const stock = sellerListings(60, ['ENABLED', 'ENABLED', 'DISABLED']);

/**
 * Apart from 'Wholesale', a key is also passed on as the collection's contextKey.
 */
const KINDS = ['STORE', 'MENU', 'C2C', 'Wholesale'].map((key) => ({ key, label: key }));

const STATUSES = [
  { key: 'ACTIVE', label: 'On sale' },
  { key: 'IN_REVIEW', label: 'In review' },
  { key: 'BLOCKED', label: 'Blocked' },
];

const WHOLESALE_STATUSES = [
  { key: 'ENABLED', label: 'Wholesale on' },
  { key: 'DISABLED', label: 'Wholesale off' },
];

/** One seller's listings, in the ways of the several applications. */
export function SellerCollections() {
  const [kind, choose] = usePageChoice('collection', 'STORE');
  // Switches four props together: 'Wholesale' brings the stock, the context 'OFFERS', the simple
  // mode and its own filters, while 'MENU' passes its own name. As `key` is the tab,
  // SellerCollection mounts anew and carries no state across.
  const isWholesale = kind === 'Wholesale';
  return (
    <QueryClientProvider client={queries}>
      <Stack style={{ maxWidth: 960 }}>
        <Tabs accessibilityLabel="Collections" tabs={KINDS} active={kind} onChange={choose} />
        <SellerCollection
          key={kind}
          {...(isWholesale ? stock : listings)}
          contextKey={isWholesale ? 'OFFERS' : kind}
          simpleWholesale={isWholesale}
          actions={LISTING_CHANGES}
          statusFilters={isWholesale ? WHOLESALE_STATUSES : STATUSES}
          onOpen={nothing}
        />
      </Stack>
    </QueryClientProvider>
  );
}
