import { Badge, Card, formatDateTime, Section, Stack } from '@vemora/ui';
import type { FulfilmentParcel, FulfilmentPart } from '../../../../api/fulfilment/fulfilment';
import { stageLabel } from '../../stages';
import { Fact } from '../Fact';
import { PickupActions } from './PickupActions';
import {
  acceptanceWords,
  custodyWords,
  deferralWords,
  handoverWords,
  pickupPinWords,
  pickupTimerWords,
  preparationWords,
} from './partWords';

interface Props {
  of: FulfilmentPart;
  orderId: string;
}

/** One merchant's part of the order, from being asked to the parcel's last hand. */
export function PartCard({ of: part, orderId }: Props) {
  const { merchant, stage, parcel, actions } = part;
  return (
    <Card>
      <Section title={merchant.name} meta={<Badge>{stageLabel(stage)}</Badge>}>
        <Stack gap={1}>
          <Fact>{acceptanceWords(part)}</Fact>
          <Fact>{preparationWords(part)}</Fact>
          {parcel && <ParcelFacts of={parcel} />}
        </Stack>
        {parcel && actions.includes('DEFER_PICKUP') && (
          <PickupActions key={parcel.fulfillment_group_id} of={parcel} orderId={orderId} />
        )}
      </Section>
    </Card>
  );
}

const ParcelFacts = ({ of: parcel }: { of: FulfilmentParcel }) => (
  <>
    <Fact>{custodyWords(parcel)}</Fact>
    <Fact>{pickupPinWords(parcel)}</Fact>
    <Fact>{pickupTimerWords(parcel)}</Fact>
    {parcel.deferrals.map((deferral) => (
      <Fact key={deferral.deferral_id}>{deferralWords(deferral)}</Fact>
    ))}
    <Fact>
      {parcel.delivered_by_pin_at &&
        `Delivered with the customer's PIN ${formatDateTime(parcel.delivered_by_pin_at)}`}
    </Fact>
    {parcel.handovers.map((handover) => (
      <Fact key={handover.handover_id}>{handoverWords(handover)}</Fact>
    ))}
  </>
);
