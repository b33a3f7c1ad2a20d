import { Card, Section, Select } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useShown } from '../../policy/shared/useShown';
import { Eligibility } from '../placements/Eligibility';
import { Placement } from '../placements/Placement';
import { RateCards } from '../placements/RateCards';
import { paidPlacements } from '../queries';

const ABOUT =
  "Paid placement is advertising, always labelled Sponsored. It can only reorder results that already passed availability, delivery, category, budget and distance checks, by at most the rate card's max boost.";

const STATES = [
  { value: 'PENDING_REVIEW', label: 'Awaiting review' },
  { value: 'APPROVED', label: 'Approved (live or scheduled)' },
  { value: 'PAUSED', label: 'Paused' },
  { value: 'ENDED', label: 'Ended' },
  { value: 'REJECTED', label: 'Rejected' },
  { value: 'CANCELLED', label: 'Cancelled' },
  { value: '', label: 'All' },
] as const;

/** Products that merchants pay to have moved up: their review, their terms and their rules. */
export function PaidPlacementPanel() {
  const shown = useShown(STATES, 'PENDING_REVIEW');
  const listed = paidPlacements(shown.value);
  return (
    <>
      <Card>
        <Section title="Sponsored placements" description={ABOUT}>
          <Select label="Show" options={STATES} {...shown} />
          <DeskRead
            of={useRead(listed)}
            compact
            errorTitle="Could not load the placements."
            skeletonRows={8}
          >
            {(placements) => (
              <RecordList
                of={placements}
                rowKey="paid_placement_id"
                empty={{ title: 'None.' }}
                nameOf={(one) => one.product_name || one.merchant_product_id}
              >
                {(placement) => <Placement of={placement} listed={listed} />}
              </RecordList>
            )}
          </DeskRead>
        </Section>
      </Card>
      <RateCards />
      <Eligibility />
    </>
  );
}
