import { Stack, ThemedText } from '@vemora/ui';
import { KeepsRoom } from '../../../desk-kit/layout/KeepsRoom';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { ListingDecisions } from '../listings/ListingDecisions';
import { ListingPhotos } from '../listings/ListingPhotos';
import { type ListingProps, ListingQueue } from '../listings/ListingQueue';
import { papersOnRecord, priceLine } from '../listings/listingLines';
import { assetListing } from '../queries';
import type { QueueProps } from '../queue/useAssetDesk';

export const PropertyListings = (props: QueueProps) => (
  <ListingQueue {...props} openLabel="Check property" Listing={PropertyListing} />
);

function PropertyListing({ desk, listing }: ListingProps) {
  const read = useRead(assetListing('PROPERTY', listing.listing_id));
  return (
    <>
      <KeepsRoom away={read.isFetching}>
        <DeskRead of={read}>
          {({ listing: detail }) => (
            <Stack gap={3}>
              <ThemedText variant="subheading">{detail.title}</ThemedText>
              <ThemedText>{priceLine(detail)}</ThemedText>
              <ThemedText>{detail.description || 'No description'}</ThemedText>
              <ListingPhotos of={detail.media} />
              <ThemedText variant="bodySmall" tone="muted">
                {`${papersOnRecord(detail)} Publishing is not proof of ownership.`}
              </ThemedText>
            </Stack>
          )}
        </DeskRead>
      </KeepsRoom>
      <ListingDecisions desk={desk} listing={listing} read={read} />
    </>
  );
}
