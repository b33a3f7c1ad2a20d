import type { UseQueryResult } from '@tanstack/react-query';
import { Button, Row } from '@vemora/ui';
import { type AssetListingDetail, moderateAssetListing } from '../../../api/assets/assetDesk';
import { Note } from '../../../desk-kit/layout/Note';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { assetListing } from '../queries';
import type { ListingProps } from './ListingQueue';
import { missingPapers } from './missingPapers';

const DECISIONS = [
  { action: 'APPROVE', label: 'Approve', variant: 'primary' },
  { action: 'REJECT', label: 'Reject', variant: 'secondary' },
  { action: 'SUSPEND', label: 'Suspend', variant: 'secondary' },
] as const;

/** They rest on the listing as it was read. */
export function ListingDecisions({
  desk,
  listing,
  read,
}: ListingProps & { read: UseQueryResult<AssetListingDetail> }) {
  const { vertical, note } = desk;
  const seen = read.data?.listing;
  const decide = desk.deciding(
    // The note may have been typed about an earlier version than the one that shows.
    asSeen(assetListing(vertical, listing.listing_id), (now) => ({
      state: now.listing.state,
      version: now.listing.version,
    })),
  );
  const ready = desk.ready && isSettled(read) && seen?.state === 'PENDING_REVIEW';
  return (
    <Row wrap gap={2}>
      {DECISIONS.map(({ action, label, variant }) => (
        <Button
          key={action}
          variant={variant}
          size="sm"
          disabled={!ready || (action === 'APPROVE' && missingPapers(listing).length > 0)}
          onPress={() =>
            seen &&
            decide(() =>
              moderateAssetListing(vertical, seen.listing_id, {
                action,
                reason: note.values.text,
                expectedVersion: seen.version,
              }),
            )
          }
        >
          {label}
        </Button>
      ))}
      {/* Its field stands above all of the listing. */}
      {!note.values.text.trim() && <Note>Write the reason at the top first.</Note>}
    </Row>
  );
}
