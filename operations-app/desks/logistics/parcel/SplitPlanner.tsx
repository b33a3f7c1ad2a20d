import { Badge, Card, Divider, Section, ThemedText } from '@vemora/ui';
import { Fragment } from 'react';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lastEight, lowerCode } from '../../../desk-kit/words';
import { splitPlan } from '../queries';
import { SplitForm } from './SplitForm';
import { SplitLegRow } from './SplitLegRow';
import { planTone } from './splitRules';

/** The vehicles that carry a parcel: their legs, or the way to divide it among several. */
export function SplitPlanner({ groupId }: { groupId: string }) {
  const read = useRead(splitPlan(groupId));
  return (
    <Card>
      <DeskRead of={read} compact errorTitle="Couldn't load this parcel">
        {({ parent, rollup, legs, items }) => (
          <Section
            title={`Vehicles for parcel ${lastEight(groupId)} (order ${lastEight(parent.order_id)})`}
            meta={<Badge tone={planTone(rollup)}>{lowerCode(rollup)}</Badge>}
          >
            <ThemedText tone="muted">
              {joined(
                `Parcel ${lowerCode(parent.state)}`,
                `delivery PIN ${parent.pin_confirmed ? 'confirmed' : 'not yet confirmed'}. The order completes only when every leg is delivered and the PIN is confirmed.`,
              )}
            </ThemedText>
            {/* The legs take the form's place. */}
            {legs.length > 1 ? (
              legs.map((leg) => (
                <Fragment key={leg.leg_id}>
                  <Divider />
                  <SplitLegRow leg={leg} groupId={groupId} />
                </Fragment>
              ))
            ) : (
              <SplitForm groupId={groupId} items={items} />
            )}
          </Section>
        )}
      </DeskRead>
    </Card>
  );
}
