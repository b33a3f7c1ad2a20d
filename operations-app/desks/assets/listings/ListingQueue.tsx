import { Badge, Button, InlineAlert, Row } from '@vemora/ui';
import type { ComponentType } from 'react';
import type { AssetListing } from '../../../api/assets/assetDesk';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined, orDash } from '../../../desk-kit/words';
import { codeWords } from '../assetWords';
import { RecordQueue } from '../queue/RecordQueue';
import type { AssetDeskState, QueueProps } from '../queue/useAssetDesk';
import { missingPapers } from './missingPapers';

export interface ListingProps {
  desk: AssetDeskState;
  listing: AssetListing;
}

interface Props extends QueueProps {
  openLabel: string;
  /** The open listing, with its decisions. */
  Listing: ComponentType<ListingProps>;
}

/** Listings that wait to be published. */
export const ListingQueue = ({
  desk,
  page: { pendingListings = [], queueTotals },
  openLabel,
  Listing,
}: Props) => (
  <RecordQueue
    desk={desk}
    title="Listings waiting"
    rows={pendingListings}
    idOf={({ listing_id }) => listing_id}
    total={queueTotals?.REVIEW}
  >
    {(listing, isOpen) => {
      const missing = missingPapers(listing);
      return (
        <>
          <RecordLine
            title={listing.title}
            lines={[
              joined(
                listing.channel === 'C2C' ? 'Private seller' : 'Business',
                codeWords(listing.seller_type),
                codeWords(listing.relationship_to_owner),
                `risk ${orDash(listing.risk_score)}`,
              ),
            ]}
            actions={
              !isOpen && (
                <Button
                  variant="secondary"
                  size="sm"
                  accessibilityLabel={`${openLabel}: ${listing.title}`}
                  {...desk.opening(listing.listing_id)}
                >
                  {openLabel}
                </Button>
              )
            }
          >
            {!!listing.risk_signals?.length && (
              <Row wrap gap={1}>
                {listing.risk_signals.map(({ code }) => (
                  <Badge key={code} tone="warning">
                    {codeWords(code)}
                  </Badge>
                ))}
              </Row>
            )}
          </RecordLine>
          {missing.length > 0 && (
            <InlineAlert tone="warning" title="Private papers still needed">
              {missing.map(({ category }) => codeWords(category)).join(', ')}
            </InlineAlert>
          )}
          {isOpen && <Listing desk={desk} listing={listing} />}
        </>
      );
    }}
  </RecordQueue>
);
