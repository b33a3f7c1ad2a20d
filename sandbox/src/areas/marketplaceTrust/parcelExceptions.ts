/*
 * Shows the parcels of an order and keeps two lists about them: holds, which go away when they are
 * resolved, and corrections, which only pile up. Parcels are read from the world on each request,
 * while the holds are joined to them by the parcel's fulfillment_group_id. Neither holding,
 * resolving nor correcting writes to the parcel here, so the state shown is the world's own.
 */
import { timeAgo } from '../../ago';
import { type Area, bodyOf } from '../../area';
import { moduleHoldersOnly } from '../../moduleHoldersOnly';
import { refuse } from '../../refusal';
import { allParcels, parcelIn } from '../../world/parcels';

const OUTCOMES = ['READY_FOR_COLLECTION', 'RELEASE', 'OUT_FOR_DELIVERY', 'RETURN_TO_MERCHANT'];

interface Correction {
  eventId: string;
  toStatus: string;
  nodeType: string;
  nodeId: string;
  reason: string;
}

/** Parcels that were stopped, and records of parcels that were wrong. */
export const parcelExceptions: Area = (app, world) => {
  // Takes the first parcel of the order, or an empty id if it has none. It runs once, while the
  // first hold is being made, so the world must have its parcels by then.
  const idOf = (order: string) =>
    allParcels(world).find(({ order: { order: one } }) => one.order_id === order)?.parcel
      .fulfillment_group_id ?? '';
  let holds = [
    {
      hold_id: 'hold-1',
      package_id: idOf('order-00001005'),
      reason_code: 'DAMAGED_PACKAGING',
      note: 'Torn at the corner' as string | null,
      held_at: timeAgo(35),
    },
  ];
  // Partial, because the route insists only on the event and the reason; the other fields may be
  // missing.
  const corrections: (Partial<Correction> & { package_id: string })[] = [];

  app.get('/operations/orders/:id/packages', (c) => {
    const parcels = allParcels(world).filter(
      ({ order }) => order.order.order_id === c.req.param('id'),
    );
    // An unknown order and an order without parcels look the same here, as both leave an empty
    // list.
    if (!parcels.length) refuse(404, 'This order has no parcels.');
    // The history of a parcel is a single event made from its present state. Its id comes from the
    // parcel alone, so it stays the same when the state changes.
    return c.json({
      packages: parcels.map(({ line, parcel }) => ({
        package_id: parcel.fulfillment_group_id,
        merchant: line.merchant.name,
        status: parcel.state,
        events: [
          {
            event_id: `event-${parcel.fulfillment_group_id}`,
            to_status: parcel.state,
            at: parcel.state_entered_at,
          },
        ],
        holds: holds.filter(({ package_id }) => package_id === parcel.fulfillment_group_id),
      })),
    });
  });

  app.get('/operations/package-exceptions', (c) => c.json({ holds, corrections }));

  app.post('/operations/packages/:id/hold', async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const { parcel } = parcelIn(world, c.req.param('id'));
    const { reasonCode, note = null } = await bodyOf<{ reasonCode: string; note: string }>(c);
    if (!reasonCode) return refuse(400, 'Say why the parcel is held.');
    // The number comes from the clock, not from the length, because holds shrinks: with hold-1
    // resolved out of two, a count would give 2 again.
    const hold = {
      hold_id: `hold-${Date.now()}`,
      package_id: parcel.fulfillment_group_id,
      reason_code: reasonCode,
      note,
      held_at: timeAgo(0),
    };
    holds.push(hold);
    return c.json(hold);
  });

  app.post('/operations/package-holds/:id/resolve', async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const id = c.req.param('id');
    if (!holds.some(({ hold_id }) => hold_id === id)) refuse(404, 'This hold does not exist.');
    const { action = '' } = await bodyOf<{ action: string }>(c);
    if (!OUTCOMES.includes(action)) refuse(400, `Say one of ${OUTCOMES.join(', ')}.`);
    // Makes a new array, which works because the other handlers read the variable afresh on each
    // request. The outcome is checked but not stored.
    holds = holds.filter(({ hold_id }) => hold_id !== id);
    return c.json({});
  });

  app.post('/operations/packages/:id/correction', async (c) => {
    moduleHoldersOnly(c.var.person, 'RISK');
    const { parcel } = parcelIn(world, c.req.param('id'));
    const sent = await bodyOf<Correction>(c);
    if (!sent.eventId || !sent.reason) return refuse(400, 'Name the wrong event, and say why.');
    corrections.push({ package_id: parcel.fulfillment_group_id, ...sent });
    return c.json({});
  });
};
