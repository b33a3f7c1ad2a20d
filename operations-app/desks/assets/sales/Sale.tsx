import { Button, Card, Row, Section, ThemedText } from '@vemora/ui';
import type { VehicleSale } from '../../../api/assets/assetSales';
import { BackButton } from '../../../desk-kit/layout/BackButton';
import { Lines } from '../../../desk-kit/layout/Lines';
import { OpenedInSight } from '../../../desk-kit/layout/OpenedInSight';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { joined } from '../../../desk-kit/words';
import { codeWords, ugandaTime } from '../assetWords';
import { SaleDialog } from './SaleDialog';
import { MoneyRecords, NextMoneyAction } from './SaleMoney';
import { SaleSteps } from './SaleSteps';
import { saleAmount, status } from './saleRules';
import { salePayment } from './saleWords';
import { useSaleDecision } from './useSaleDecision';

interface Props {
  saleId: string;
  onBack: () => void;
}

const summary = (sale: VehicleSale): string[] => [
  status(sale),
  `Agreed price: ${saleAmount(sale, sale.agreed_price)}`,
  `Vemora fee: ${saleAmount(sale, sale.commission_amount)}`,
  `Seller entitlement: ${saleAmount(sale, sale.seller_entitlement)}`,
  `Buyer payment: ${salePayment(sale.payment_state)}`,
  ...(sale.seller_release_at
    ? [`Release date (Uganda time): ${ugandaTime(sale.seller_release_at)}`]
    : []),
  `Sale number: ${sale.deal_id}`,
];

/** One vehicle's sale: its papers, its money, and what is decided on them. */
export function Sale({ saleId, onBack }: Props) {
  const work = useSaleDecision(saleId);
  const { read, busy } = work;
  usePageTitle({ record: read.data?.deal.listing.title });
  return (
    <OpenedInSight>
      <Section title="Check this sale">
        <Row wrap gap={2}>
          <BackButton disabled={busy} onPress={onBack}>
            Back to sales
          </BackButton>
          <Button
            variant="secondary"
            size="sm"
            icon="refresh"
            disabled={busy || read.isFetching}
            onPress={work.refresh}
          >
            Refresh sale
          </Button>
        </Row>
        <DeskRead of={read}>
          {({ deal: sale, events = [] }) => (
            <>
              <Card>
                <ThemedText variant="subheading">{sale.listing.title}</ThemedText>
                <Lines of={summary(sale)} />
              </Card>
              <SaleSteps of={work} sale={sale} />
              {/* Near the buttons above and below it. */}
              <Outcome of={work.sent} tone="success" />
              <MoneyRecords of={work} sale={sale} />
              <NextMoneyAction of={work} sale={sale} />
              <SaleDialog of={work} sale={sale} />
              <Unfold words={{ show: 'See decision history', hide: 'Hide history' }}>
                <Lines
                  of={events.map(({ created_at, action }) =>
                    joined(ugandaTime(created_at), codeWords(action)),
                  )}
                  none="No decisions yet."
                  variant="bodySmall"
                />
              </Unfold>
            </>
          )}
        </DeskRead>
      </Section>
    </OpenedInSight>
  );
}
