import { Button, Grid, InlineAlert, Row, Section, Stack, ThemedText } from '@vemora/ui';
import type { AssetListingDetail } from '../../../api/assets/assetDesk';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { motorRoleLabel } from '../../merchants/shared/motors';
import { codeWords } from '../assetWords';
import { ListingDecisions } from '../listings/ListingDecisions';
import { ListingPhotos } from '../listings/ListingPhotos';
import { type ListingProps, ListingQueue } from '../listings/ListingQueue';
import { papersOnRecord, priceLine, vehicleFacts } from '../listings/listingLines';
import { assetListing } from '../queries';
import type { QueueProps } from '../queue/useAssetDesk';

const COMMON_REASONS = [
  'Photos unclear',
  'Vehicle details incomplete',
  'Price or location unclear',
  'Possible duplicate',
  'Seller authority needs checking',
];

export const MotorsListings = (props: QueueProps) => (
  <ListingQueue {...props} openLabel="Check vehicle" Listing={VehicleListing} />
);

function VehicleListing({ desk, listing }: ListingProps) {
  const read = useRead(assetListing('MOTORS', listing.listing_id));
  return (
    <>
      <Section title="Common reasons for changes">
        <Row wrap gap={2}>
          {COMMON_REASONS.map((reason) => (
            <Button
              key={reason}
              variant="secondary"
              size="sm"
              disabled={desk.busy}
              onPress={() => desk.note.fill({ text: reason })}
            >
              {reason}
            </Button>
          ))}
        </Row>
      </Section>
      <DeskRead of={read}>{(detail) => <VehicleDetail of={detail} />}</DeskRead>
      <ListingDecisions desk={desk} listing={listing} read={read} />
    </>
  );
}

const VehicleDetail = ({
  of: { listing, sameIdentityAssets = [] },
}: {
  of: AssetListingDetail;
}) => (
  <Stack gap={3}>
    <ThemedText variant="subheading">{listing.title}</ThemedText>
    <ThemedText>{priceLine(listing)}</ThemedText>
    <ThemedText>{listing.description || 'No description'}</ThemedText>
    <ThemedText variant="bodySmall" tone="muted">
      {listing.channel === 'C2C' ? 'Personal seller' : motorRoleLabel(listing.seller_type ?? '')}
    </ThemedText>
    <ThemedText variant="subheading">Vehicle photos</ThemedText>
    <ListingPhotos
      of={listing.media}
      caption={({ slot, moderation_state }) => joined(codeWords(slot), codeWords(moderation_state))}
    />
    <ThemedText variant="subheading">Seller's vehicle details</ThemedText>
    <Grid minColumnWidth={220} gap={1}>
      {vehicleFacts(listing).map((fact) => (
        <ThemedText key={fact} variant="bodySmall">
          {fact}
        </ThemedText>
      ))}
    </Grid>
    {sameIdentityAssets.length > 0 && (
      <InlineAlert tone="warning">
        Possible duplicate vehicle. Check its history before publishing.
      </InlineAlert>
    )}
    <ThemedText variant="bodySmall" tone="muted">
      {`${papersOnRecord(listing)} Review papers separately. Publishing is not ownership or roadworthiness verification.`}
    </ThemedText>
  </Stack>
);
