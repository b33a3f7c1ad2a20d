import { Button, Card, ChoiceButtons, Grid, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import {
  reconcileAssetPayments,
  type VehicleFigures,
  type VehicleMoney,
} from '../../../api/assets/assetSales';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useConfirmedWrite } from '../../../desk-kit/decide/useConfirmedWrite';
import { Lines } from '../../../desk-kit/layout/Lines';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { figure, reconciledWords } from '../assetWords';
import { vehicleFigures, vehicleMoney } from '../queries';
import { ugxExact } from '../sales/saleRules';

const PERIODS = [7, 30, 90].map((days) => ({ value: days, label: `${days} days` }));
const DAY_MS = 86_400_000;

const stockLines = ({ inventory }: VehicleFigures): string[] => [
  `Available: ${figure(inventory?.availableListings)}`,
  `Waiting for listing approval: ${figure(inventory?.pendingReview)}`,
  `Availability needs checking: ${figure(inventory?.unconfirmed)}`,
];

const activityLines = ({ funnel, safety }: VehicleFigures): string[] => [
  `Buyer enquiries: ${figure(funnel?.inquiries)}`,
  `Viewing requests: ${figure(funnel?.appointments)}`,
  `Initial offers: ${figure(funnel?.offers)}`,
  `Sales approved as completed: ${figure(funnel?.completions)}`,
  `Cases opened: ${figure(safety?.cases)}`,
];

const moneyLines = (money: VehicleMoney): string[] => [
  `Buyer payments recorded: ${ugxExact(money.collected)}`,
  `Commission recorded: ${ugxExact(money.commission)}`,
  `Seller transfers recorded: ${ugxExact(money.paid)}`,
  `Buyer refunds recorded: ${ugxExact(money.refunded)}`,
  `Provider fees recorded: ${ugxExact(money.fees)}`,
];

const REFUSALS = {
  403: 'Finance report unavailable. Finance access is required; refresh if you have access.',
};

/** Stock, activity and money of the market for vehicles. */
export function MotorsPerformance() {
  const { linkOnTop } = useAppNavigation();
  const { params, change } = usePlace('MotorsDesk');
  const days = PERIODS.find(({ value }) => String(value) === params.days)?.value ?? 30;
  // Its start stays as it was when the period was chosen.
  const [chosenAt, setChosenAt] = useState(Date.now);
  const since = new Date(chosenAt - days * DAY_MS).toISOString();
  const figures = useRead(vehicleFigures(since));
  const money = useRead(vehicleMoney(days));
  const reconciliation = useConfirmedWrite({
    send: reconcileAssetPayments,
    done: reconciledWords,
    failed: messageOr('Could not complete this action.'),
    refresh: ['motors-finance-report'],
  });
  return (
    <Section
      title="Vehicle performance"
      description="Vehicle sales only. Parts orders remain in the goods workspace."
    >
      <ChoiceButtons
        label="Period"
        options={PERIODS}
        value={days}
        disabled={reconciliation.busy}
        onValueChange={(next) => {
          setChosenAt(Date.now());
          change({ days: String(next) });
        }}
      />
      <DeskRead of={figures}>
        {(answer) => (
          <Grid minColumnWidth={280} maxColumns={2}>
            <FigureCard title="Vehicles now" lines={stockLines(answer)} />
            <FigureCard title={`Activity in the last ${days} days`} lines={activityLines(answer)} />
          </Grid>
        )}
      </DeskRead>
      <Section
        title="Recorded vehicle money"
        description="UGX journal entries in the selected period; real-funded deals only. These are flows, not a bank balance or profit."
      >
        <DeskRead of={money} compact errorTitle="Finance report unavailable" refusals={REFUSALS}>
          {(answer) => (
            <Card>
              <Lines of={moneyLines(answer)} />
            </Card>
          )}
        </DeskRead>
        {isSettled(money) && (
          <Row>
            <Button
              variant="secondary"
              size="sm"
              disabled={reconciliation.busy}
              onPress={() => reconciliation.open()}
            >
              Check payment records across both vehicle and property marketplaces
            </Button>
          </Row>
        )}
        <Outcome of={reconciliation} />
        <DecisionDialog
          of={reconciliation}
          words={{
            title: 'Check payment records?',
            body: 'This checks provider statuses across Motors and Property. It does not automatically resend money.',
            confirmLabel: 'Confirm payment reconciliation',
          }}
          confirmDisabled={!isSettled(money)}
        />
      </Section>
      <Card>
        <Stack gap={3}>
          <ThemedText variant="subheading">Spare-parts orders and money</ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            Shared goods records include spare parts and other categories. Use the order number to
            identify the correct purchase.
          </ThemedText>
          <Row wrap gap={2}>
            <Button size="sm" {...linkOnTop('OrderDesk')}>
              Open goods orders
            </Button>
            <Button variant="secondary" size="sm" {...linkOnTop('Finance')}>
              Open goods Finance
            </Button>
          </Row>
        </Stack>
      </Card>
      <Row>
        <Button
          variant="secondary"
          size="sm"
          icon="refresh"
          disabled={figures.isFetching || money.isFetching || reconciliation.busy}
          onPress={() => {
            figures.refetch();
            money.refetch();
          }}
        >
          Refresh reports
        </Button>
      </Row>
    </Section>
  );
}

const FigureCard = ({ title, lines }: { title: string; lines: string[] }) => (
  <Card style={{ flexGrow: 1 }}>
    <Stack gap={2}>
      <ThemedText variant="subheading">{title}</ThemedText>
      <Lines of={lines} />
    </Stack>
  </Card>
);
