import { Row, Stack, ThemedText } from '@vemora/ui';
import type { C2cListing } from '../../../api/personalSales/personalSales';
import { path } from '../../../api/request';
import { joined } from '../../../desk-kit/words';
import { dayOf, ugx } from '../salesWords';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

/** Something that a customer sells. */
export function Listing({ of: listing }: { of: C2cListing }) {
  const { reason } = useSalesWork();
  const { title, price, state, seller, confirmation_due_at: due } = listing;
  return (
    <>
      <Stack gap={1}>
        <ThemedText variant="subheading">{joined(title, ugx(price), state, seller)}</ThemedText>
        {due && <ThemedText tone="muted">{`Confirm availability by ${dayOf(due)}`}</ThemedText>}
      </Stack>
      <Row wrap gap={2}>
        {!['SOLD', 'RESERVED', 'REMOVED'].includes(state) && (
          <SendButton
            request={() => ({
              path: path`/operations/c2c/listings/${listing.listing_id}/remove`,
              body: { reason },
              done: 'Listing removed.',
            })}
          >
            Remove
          </SendButton>
        )}
        {['REMOVED', 'REJECTED'].includes(state) && (
          <SendButton
            request={() => ({
              path: path`/operations/c2c/listings/${listing.listing_id}/reinstate`,
              body: { reason },
              done: 'Listing reinstated.',
            })}
          >
            Reinstate
          </SendButton>
        )}
        <SendButton
          request={() => ({
            path: path`/operations/c2c/sellers/${listing.seller_id}/restrict`,
            body: { restrict: true, reason },
            done: 'Seller restricted.',
          })}
        >
          Restrict seller
        </SendButton>
      </Row>
    </>
  );
}
