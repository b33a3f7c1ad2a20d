/*
 * Turns board rows and delivery partners into the model that the map canvas draws, with markers
 * only and no lines or areas. Each source record gives a list of one marker or none, and
 * flattening those lists drops what can't be placed. Merchants come before delivery partners.
 */
import type { DispatchBoardRow, DispatchRider } from '../../../api/dispatch/dispatch';
import { joined, lastEight } from '../../../desk-kit/words';
import type { LiveMapMarker, LiveMapModel } from '../../liveMap/shared/liveMapModel';
import { riderName, riderStatusLabel } from '../riders/riderWords';

interface OnTheMap {
  /** None while they can't be relied on; the same for the delivery partners. */
  rows: readonly DispatchBoardRow[];
  riders: readonly DispatchRider[];
  /** The delivery group that is open. */
  selected?: string;
}

/**
 * Without a selection no marker is highlighted, as no group id equals `undefined`.
 */
const pickupOf = (row: DispatchBoardRow, selected?: string): LiveMapMarker[] =>
  row.pickup
    ? [
        {
          key: `merchant-${row.fulfillment_group_id}`,
          position: row.pickup,
          label: 'S',
          title: joined(row.merchant.name, `order ${lastEight(row.order_id)}`),
          highlighted: row.fulfillment_group_id === selected,
          entity: { kind: 'DELIVERY', id: row.fulfillment_group_id, orderId: row.order_id },
        },
      ]
    : [];

/**
 * The agent id is required because a press on the marker uses it to focus the live map. Any
 * location state but `CURRENT` fades the marker without removing it.
 */
const placeOf = (rider: DispatchRider): LiveMapMarker[] =>
  rider.position && rider.agent_id && rider.status !== 'OFF_SHIFT'
    ? [
        {
          key: `rider-${rider.rider_id}`,
          position: rider.position,
          label: 'R',
          title: joined(riderName(rider), riderStatusLabel(rider.status)),
          faded: rider.location_state !== 'CURRENT',
          entity: { kind: 'RIDER', id: rider.agent_id },
        },
      ]
    : [];

/** The merchants of the open tab and the delivery partners on shift. */
export const dispatchMap = ({ rows, riders, selected }: OnTheMap): LiveMapModel => ({
  markers: [...rows.flatMap((row) => pickupOf(row, selected)), ...riders.flatMap(placeOf)],
  lines: [],
  areas: [],
});
