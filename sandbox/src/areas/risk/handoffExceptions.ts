/*
 * Lets operations staff list and decide doubtful handovers, and find out from a waybill who holds
 * a parcel. The list is a private copy made when the area is set up, and a decision moves a row
 * from OPEN to APPROVED or REJECTED. A scan works on the parcels in the world instead: it compares
 * the holder worked out from the parcel with whoever it was seen with, and changes nothing.
 */
import type { WaybillSighting } from '../../../../operations-app/api/risk/waybillScans';
import { type Area, bodyOf } from '../../area';
import { HANDOFF_EXCEPTIONS } from '../../data/handoffExceptions';
import { demandReason } from '../../demandReason';
import { refuse } from '../../refusal';
import { isOnTheWay } from '../../world/fleet';
import { allParcels, type OrderParcel } from '../../world/parcels';

/**
 * A rider who is assigned but not yet on the way does not hold the parcel; the merchant still
 * does.
 */
const holderOf = ({ line, parcel }: OrderParcel) =>
  parcel.rider && isOnTheWay(parcel)
    ? { type: 'RIDER', id: parcel.rider.id }
    : { type: 'MERCHANT', id: line.merchant.id };

/** Doubtful handovers, and parcels that were seen somewhere. */
export const handoffExceptions: Area = (app, world) => {
  // Copied row by row, so that resolving one does not write into the imported list.
  const exceptions = HANDOFF_EXCEPTIONS.map((one) => ({ ...one }));

  app.get('/operations/handoff-exceptions', (c) =>
    c.json(exceptions.filter(({ status }) => status === c.req.query('status'))),
  );

  app.post('/operations/handoff-exceptions/:id/resolve', async (c) => {
    const { decision, reason, identityChecks } = await bodyOf<{
      decision: 'APPROVE' | 'REJECT';
      reason: string;
      identityChecks: string;
    }>(c);
    const one = exceptions.find(({ exception_id }) => exception_id === c.req.param('id'));
    if (!one) return refuse(404, 'This handover does not exist.');
    if (one.status !== 'OPEN') return refuse(409, 'Somebody has decided this already.');
    demandReason(reason);
    const approved = decision === 'APPROVE';
    // Approving a PIN recovery needs at least 10 characters on how the person was identified; a
    // missing field counts as 0. Rejecting one needs no such text.
    if (approved && one.kind === 'PIN_RECOVERY' && (identityChecks ?? '').length < 10) {
      return refuse(400, 'Say how you checked who it is.');
    }
    Object.assign(one, { status: approved ? 'APPROVED' : 'REJECTED', resolution_reason: reason });
    return c.json(one);
  });

  // A parcel's waybill is its id.
  app.post('/operations/waybill-scans', async (c) => {
    const {
      code = '',
      toType = '',
      toId = '',
    } = await bodyOf<{
      code: string;
      toType: string;
      toId: string;
    }>(c);
    const parcel = allParcels(world).find((one) => one.parcel.fulfillment_group_id === code);
    if (!parcel) return refuse(404, 'No parcel has this waybill.');
    const holder = holderOf(parcel);
    const matches = holder.type === toType && holder.id === toId;
    return c.json<WaybillSighting>({
      waybill: code,
      orderId: parcel.order.order.order_id,
      scannedAt: new Date().toISOString(),
      note: 'A sighting never changes who answers for the parcel.',
      sightings: [{ matches, holder, seenWith: { type: toType, id: toId } }],
    });
  });
};
