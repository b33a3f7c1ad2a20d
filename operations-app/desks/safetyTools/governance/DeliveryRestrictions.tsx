import { Card, Section } from '@vemora/ui';
import { path } from '../../../api/request';
import type { DeliveryRestriction } from '../../../api/safetyTools/governance';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { formatValue, labelOf } from '../../../desk-kit/record/formatValue';
import { ToolFields } from '../../../desk-kit/tools/ToolFields';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { always, asTyped, codeTyped, orElse, type ToolAction } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { deliveryRestrictions } from './queries';

/** With every id in it: restrictions of one type may differ in nothing else. */
const scopeText = (scope: DeliveryRestriction['scope']) =>
  joined(...Object.entries(scope).map(([kind, ids]) => `${labelOf(kind)}: ${formatValue(ids)}`)) ||
  'None';

const recordOf = (restriction: DeliveryRestriction): ToolRecord => ({
  id: restriction.restriction_id,
  name: `${restriction.restriction_type}, ${scopeText(restriction.scope)}`,
  line: joined(
    restriction.restriction_type,
    restriction.decision,
    restriction.services.join(', ') || 'all services',
    scopeText(restriction.scope),
    restriction.reason_code,
    restriction.expires_at && `until ${restriction.expires_at.slice(0, 16)}`,
  ),
  actions: [
    {
      label: 'End',
      path: path`/operations/delivery-restrictions/${restriction.restriction_id}/end`,
      known: 'same again',
      body: { reason: always('Ended from the desk') },
    },
  ],
});

const fieldsFor = (types: readonly string[]) => ({
  type: types.length ? `Type (${types.join(', ')})` : 'Type',
  services: 'Services (comma separated: STANDARD, PUDO; empty = all)',
  scope:
    'Scope JSON (city_ids, destination_city_ids, origin_city_ids, ward_ids, pudo_ids, pudo_station_ids, merchant_ids, category_ids, route)',
  reasonCode: 'Reason code',
  customerText: 'What customers read',
  decision: 'INELIGIBLE or REQUIRES_REVIEW',
  expires: 'Expires (YYYY-MM-DDTHH:mm, optional)',
});

const SAVE: ToolAction = {
  label: 'Save restriction',
  variant: 'primary',
  needs: ['type', 'decision'],
  method: 'PUT',
  path: '/operations/delivery-restrictions',
  // One of the same type may hold for the same places already.
  replaces: asSeen(deliveryRestrictions, ({ restrictions }, { type = '' }) =>
    restrictions.filter((one) => one.restriction_type === type.trim().toUpperCase()),
  ),
  body: {
    restrictionType: codeTyped('type'),
    services: orElse('services', []),
    scope: orElse('scope', {}),
    reasonCode: asTyped('reasonCode'),
    customerText: asTyped('customerText'),
    decision: codeTyped('decision'),
    expiresAt: 'expires',
  },
};

export function DeliveryRestrictions({ of: tools }: { of: Tools }) {
  const read = useRead(deliveryRestrictions);
  return (
    <>
      <DeskRead of={read} errorTitle="Could not load the delivery restrictions.">
        {({ restrictions }) => (
          <ToolRecords
            of={tools}
            records={restrictions.map(recordOf)}
            restsOn={asSeen(deliveryRestrictions, (now, id: string) =>
              now.restrictions.find((one) => one.restriction_id === id),
            )}
            none="No delivery restrictions."
          />
        )}
      </DeskRead>
      <Card>
        <Section title="New restriction">
          <ToolFields of={tools} fields={fieldsFor(read.data?.types ?? [])} actions={[SAVE]} />
        </Section>
      </Card>
    </>
  );
}
