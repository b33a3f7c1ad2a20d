import { Button, ListRow, Row, Section } from '@vemora/ui';
import { reconcileAssetPayments } from '../../../api/assets/assetSales';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { joined } from '../../../desk-kit/words';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { codeWords, deskMoney } from '../assetWords';
import { ASSET_WRITE, type QueueProps } from '../queue/useAssetDesk';
import { PropertyDeal } from './PropertyDeal';

export function PropertyDeals({ desk, page }: QueueProps) {
  const { openDeals = [], queueTotals, reconciliationExceptions = 0 } = page;
  const { params, linkTo } = desk.place;
  const { deal } = params;
  const reconcile = useWrite({
    ...ASSET_WRITE,
    of: { id: 'reconciliation', name: 'Payment reconciliation' },
    send: reconcileAssetPayments,
  });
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
      {deal && (
        <PropertyDeal
          key={deal}
          desk={desk}
          dealId={deal}
          name={openDeals.find(({ deal_id }) => deal_id === deal)?.listing.title}
        />
      )}
      <Row wrap gap={2}>
        <Button
          variant="secondary"
          size="sm"
          disabled={reconcile.busy}
          onPress={() => reconcile.run()}
        >
          {`Run payment reconciliation (${reconciliationExceptions} open exceptions)`}
        </Button>
        <Outcome of={reconcile} tone="success" />
      </Row>
    </>
  );
}
