import { Button, Card, Grid, Section, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import type { StillSo } from '../../api/request';
import { verifyListingMeasurements, type WaitingListing } from '../../api/shipping/shippingReview';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { joined } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../desk-kit/write/useWrite';
import { sidesWords } from './policy/policyWords';
import { shippingReview } from './queries';

const VEMORA_CHECKS = 'SPECIAL_REVIEW_REQUIRED';

const DECISIONS = [
  { value: VEMORA_CHECKS, label: 'A Vemora check' },
  { value: 'CONFIRMATION_REQUIRED', label: 'Merchant confirmation' },
  { value: 'MEASUREMENT_REQUIRED', label: 'Merchant measurements' },
  { value: 'UNSUPPORTED', label: 'Not deliverable' },
] as const;

function listingWords({ name, merchantId, profile }: WaitingListing): string {
  const { weightKg, lengthCm, widthCm, heightCm } = profile;
  return joined(
    name,
    `${weightKg ?? '-'} kg`,
    sidesWords(lengthCm, widthCm, heightCm),
    profile.measurementSource?.toLowerCase(),
    profile.handlingConstraints.join(', ') || 'no handling',
    `merchant ${merchantId}`,
  );
}

const seenListing = asSeen(
  shippingReview(VEMORA_CHECKS),
  ({ items }, { merchantProductId }: WaitingListing) =>
    items.find((one) => one.merchantProductId === merchantProductId)?.profile,
);

/** The listings that can't be sold yet, since nobody is sure how they are packed. */
export function ShippingReviewCard() {
  const [decision, setDecision] = useState<(typeof DECISIONS)[number]['value']>(VEMORA_CHECKS);
  const listings = useRead(shippingReview(decision));
  const verify = useWrite({
    of: ({ merchantProductId, name }: WaitingListing) => ({ id: merchantProductId, name }),
    restsOn: seenListing,
    send: ({ merchantProductId }: WaitingListing, { still }: Sending<StillSo>) =>
      verifyListingMeasurements(merchantProductId, still),
    done: 'Verified. The merchant can now put it on sale.',
    refresh: ['shipping-review'],
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="Listings waiting on shipping">
        <Grid minColumnWidth={280} maxColumns={2} gap={2}>
          <Select
            label="Waiting for"
            options={DECISIONS}
            value={decision}
            onValueChange={setDecision}
          />
        </Grid>
        <DeskRead of={listings} compact errorTitle="Could not load the listings.">
          {({ items }) => (
            <Stack gap={2}>
              <RecordList plain of={items} rowKey="merchantProductId" empty={{ title: 'None.' }}>
                {(listing) => (
                  <>
                    <ActionsBeside
                      actions={
                        decision === VEMORA_CHECKS && (
                          <Button
                            size="sm"
                            variant="secondary"
                            disabled={verify.busy}
                            onPress={() => verify.run(listing)}
                          >
                            Measurements checked - verify
                          </Button>
                        )
                      }
                    >
                      <ThemedText>{listingWords(listing)}</ThemedText>
                    </ActionsBeside>
                    <Outcome of={verify} about={listing.merchantProductId} />
                  </>
                )}
              </RecordList>
            </Stack>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
