import type { RiderAssignment } from '../../../operations-app/api/deliveryGroups';
import { type Area, bodyOf } from '../area';
import { refuse } from '../refusal';
import { SecondConfirmations } from '../world/secondConfirmations';

const GROUP = '/operations/fulfillment-groups/group-1004';
const CONFLICT = { code: 'HOLDS_PICKUPS', message: 'Holds two pickups already' };
const details = { delivery_partner: 'Moses K.', warnings: [CONFLICT.message] };

/** The assignment of a delivery partner against a warning, which a second worker confirms. */
export const riderOverrides: Area = (app, world) => {
  const overrides = new SecondConfirmations();
  overrides.ask(world.people['delivery-officer'], {
    kind: 'RIDER_ASSIGNMENT_OVERRIDE',
    reason: 'Nobody else is near the merchant',
    details,
  });

  app.get(`${GROUP}/override`, (c) => c.json(overrides.trail()));

  app.post(`${GROUP}/assign-rider`, async (c) => {
    const { note = '', acknowledgeConflicts } = await bodyOf<RiderAssignment>(c);
    if (!acknowledgeConflicts) {
      refuse(409, 'This delivery partner should not get the order.', { conflicts: [CONFLICT] });
    }
    const kind = 'RIDER_ASSIGNMENT_OVERRIDE';
    return c.json(overrides.ask(c.var.person, { kind, reason: note, details }));
  });

  app.post(`${GROUP}/confirm-override`, async (c) => {
    const { expectedApprovalId } = await bodyOf<{ expectedApprovalId: string }>(c);
    return c.json(overrides.confirm(c.var.person, expectedApprovalId));
  });

  app.post(`${GROUP}/reject-override`, async (c) => {
    const sent = await bodyOf<{ note: string; expectedApprovalId: string }>(c);
    return c.json(overrides.reject(c.var.person, sent.note, sent.expectedApprovalId));
  });
};
