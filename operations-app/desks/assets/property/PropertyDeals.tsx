import { Button, ListRow, Row, Section } from '@vemora/ui';
import { reconcileAssetPayments } from '../../../api/assets/assetSales';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { joined } from '../../../desk-kit/words';
import { codeWords, deskMoney } from '../assetWords';
import type { QueueProps } from '../queue/useAssetDesk';
import { PropertyDeal } from './PropertyDeal';

export function PropertyDeals({ desk, page }: QueueProps) {
  const { openDeals = [], queueTotals, reconciliationExceptions = 0 } = page;
  const { params, linkTo } = desk.place;
  const { deal } = params;
  return (
    <>
      <Section title={`Open deals (${queueTotals?.DEALS ?? openDeals.length})`}>
        <RecordList of={openDeals} rowKey="deal_id" empty="Nothing here right now.">
          {({ deal_id, listing, agreed_price, settlement_state }) => (
            <ListRow
              title={joined(listing.title, deskMoney(agreed_price), codeWords(settlement_state))}
              selected={deal_id === deal}
              {...linkTo({ deal: deal_id })}
            />
          )}
        </RecordList>
      </Section>
      {deal ? (
        <PropertyDeal
          key={deal}
          desk={desk}
          dealId={deal}
          name={openDeals.find(({ deal_id }) => deal_id === deal)?.listing.title}
        />
      ) : (
        <OutcomeInSight of={desk.write} tone="success" />
      )}
      <Row>
        <Button
          variant="secondary"
          size="sm"
          disabled={desk.write.busy}
          onPress={() =>
            desk.send(reconcileAssetPayments, undefined, {
              id: 'reconciliation',
              name: 'Payment reconciliation',
            })
          }
        >
          {`Run payment reconciliation (${reconciliationExceptions} open exceptions)`}
        </Button>
      </Row>
    </>
  );
}
