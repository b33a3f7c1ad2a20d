import {
  Button,
  Card,
  Grid,
  InlineAlert,
  PartBoundary,
  Row,
  Section,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import type { C2cDeliveryPreview } from '../../../api/personalSales/c2cDeliveryRates';
import type { C2cIntercityPreview } from '../../../api/personalSales/personalSalesSetup';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { codeLabels, joined } from '../../../desk-kit/words';
import { minuteOf, ugx } from '../salesWords';
import type { RouteCheck } from './useRouteCheck';

const handlingFees = codeLabels(
  {
    POSITIVE_FEE_COLLECTION_UNRESOLVED: 'Positive fee collection is unresolved',
    NO_CURRENT_POSITIVE_RULE: 'No current positive rule',
  },
  () => 'Not checked',
);

/** Asks for the price of a way between two PUDOs. */
export function CheckRoute({ of: route }: { of: RouteCheck }) {
  const { answer, check } = route;
  const held = check.busy || !route.ready;
  return (
    <Section title="Check delivery route">
      <Grid minColumnWidth={220} maxColumns={2}>
        <TextInput
          label="Seller's PUDO station id"
          autoCapitalize="none"
          {...route.field('origin')}
        />
        <TextInput
          label="Buyer's PUDO station id"
          autoCapitalize="none"
          {...route.field('destination')}
        />
      </Grid>
      <Row wrap gap={2}>
        <Button disabled={held} onPress={() => route.run('local')}>
          Check local price
        </Button>
        <Button variant="secondary" disabled={held} onPress={() => route.run('intercity')}>
          Check intercity route
        </Button>
        <Outcome of={check} />
      </Row>
      {answer && (
        // It is kept when the view is left: one that can't be drawn would take the fields with it for good.
        <PartBoundary resetKey={answer}>
          <Answer of={answer} />
        </PartBoundary>
      )}
    </Section>
  );
}

const Answer = ({ of: answer }: { of: NonNullable<RouteCheck['answer']> }) =>
  'local' in answer ? (
    <Lines of={localLines(answer.local)} />
  ) : (
    <IntercityRoute of={answer.intercity} />
  );

const localLines = ({ delivery_fee, distance_meters, payer }: C2cDeliveryPreview): string[] => [
  `Delivery fee: ${ugx(Number(delivery_fee).toLocaleString('en-US'))} (${Math.round(distance_meters) / 1000} km)`,
  `Buyer pays: ${payer.BUYER}`,
  `Seller pays: ${payer.SELLER}`,
];

function IntercityRoute({ of: route }: { of: C2cIntercityPreview }) {
  return (
    <>
      <InlineAlert tone="info">{route.note}</InlineAlert>
      <Lines
        of={[
          route.configuration_ready
            ? 'Transport configuration found in both directions.'
            : 'Transport configuration incomplete.',
          `Handling fees: ${handlingFees(route.handling_fee_status)}`,
        ]}
      />
      <Grid minColumnWidth={260} maxColumns={2}>
        <Direction title="Outbound" of={route.forward} />
        <Direction title="Return" of={route.reverse} />
      </Grid>
    </>
  );
}

const directionLines = (way: C2cIntercityPreview['forward']): string[] => [
  `Estimated transport only: ${ugx(way.estimated_transport_total ?? '-')}`,
  `Next configured departure (UTC): ${minuteOf(way.next_departure?.planned_departure_at)}`,
  ...(way.legs ?? []).map((leg) =>
    joined(`${leg.sequence}. ${leg.kind}`, leg.vehicle, ugx(leg.transport_estimate)),
  ),
];

const Direction = ({ title, of: way }: { title: string; of: C2cIntercityPreview['forward'] }) => (
  <Card padding="sm">
    <ThemedText variant="subheading">{title}</ThemedText>
    <Lines of={way.ready ? directionLines(way) : [way.reason ?? '']} />
  </Card>
);
