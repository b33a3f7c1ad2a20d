import { Button, ListGroup, ListRow, Row, Section } from '@vemora/ui';
import { reconcileAssetPayments } from '../../../api/assets/assetSales';
import { Note } from '../../../desk-kit/layout/Note';
import { joined } from '../../../desk-kit/words';
import { codeWords, deskMoney } from '../assetWords';
import type { QueueProps } from '../queue/useAssetDesk';
import { PropertyDeal } from './PropertyDeal';

export function PropertyDeals({ desk, page }: QueueProps) {
  const { openDeals = [], queueTotals, reconciliationExceptions = 0 } = page;
  const { params, linkTo } = desk.place;
  return (
    <>
      <Section title={`Open deals (${queueTotals?.DEALS ?? openDeals.length})`}>
        <ListGroup>
          {openDeals.map(({ deal_id, listing, agreed_price, settlement_state }) => (
            <ListRow
              key={deal_id}
              title={joined(listing.title, deskMoney(agreed_price), codeWords(settlement_state))}
              selected={deal_id === params.deal}
              {...linkTo({ deal: deal_id })}
            />
          ))}
        </ListGroup>
        {openDeals.length === 0 && <Note>Nothing here right now.</Note>}
      </Section>
      {params.deal && <PropertyDeal key={params.deal} desk={desk} dealId={params.deal} />}
      <Row>
        <Button
          variant="secondary"
          size="sm"
          disabled={desk.write.busy}
          onPress={() => desk.send(reconcileAssetPayments)}
        >
          {`Run payment reconciliation (${reconciliationExceptions} open exceptions)`}
        </Button>
      </Row>
    </>
  );
}
