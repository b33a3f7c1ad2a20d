import { Button, Card, InlineAlert, Section } from '@vemora/ui';
import type { BuildCargo, OrderDetail } from '../../../api/orders/orders';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { lastEight, orDash } from '../../../desk-kit/words';

/** How heavy and long the building materials of an order are, as far as that is known. */
export function BuildingMaterials({ of: order }: { of: OrderDetail }) {
  const { build_cargo: parcels } = order;
  if (!parcels && 'build_cargo' in order) {
    return (
      <InlineAlert
        tone="warning"
        title="Current building cargo information could not be checked."
      />
    );
  }
  if (!parcels?.length) return null;
  return (
    <Card>
      <Section
        title="Building materials"
        description="Current recorded load for each parcel, not a confirmed vehicle or storage plan."
      >
        {parcels.map((parcel) => (
          <Load key={parcel.group_id} of={parcel} />
        ))}
      </Section>
    </Card>
  );
}

function Load({ of: { group_id, cargo } }: { of: BuildCargo }) {
  const { linkTo } = useAppNavigation();
  return (
    <>
      <RecordLine
        title={`Parcel ${lastEight(group_id)}`}
        lines={[
          cargo?.measured &&
            `${orDash(cargo.weightKg)} kg total · ${orDash(cargo.heaviestKg)} kg heaviest item · ${orDash(cargo.longestCm)} cm longest item`,
        ]}
        actions={
          <Button variant="secondary" size="sm" {...linkTo('Logistics', { groupId: group_id })}>
            Open logistics
          </Button>
        }
      />
      {!cargo?.measured && (
        <InlineAlert
          tone="warning"
          title="Weight or size is not confirmed. Check before arranging transport."
        />
      )}
    </>
  );
}
