import { Button, ChoiceButtons, Row, Section } from '@vemora/ui';
import { VEHICLE_SALES_PAGE_SIZE } from '../../../api/assets/assetSales';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { useDeskStack } from '../../../desk-kit/layout/useDeskStack';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { vehicleSales } from '../queries';
import { OffsetPager } from '../queue/OffsetPager';
import { Sale } from './Sale';
import { groupNames, groups, saleAmount, status } from './saleRules';
import { sellerKind } from './saleWords';

const GROUPS = groups.map((value) => ({ value, label: groupNames[value] }));
const LONGEST_SEARCH = 100;

/** Sales of vehicles, found by their work, name or number. */
export function MotorsTransactions() {
  const queue = useQueue(usePlace('MotorsDesk'), { record: 'saleId' });
  const { params, page, selected } = queue;
  // Whoever goes back finds the list where they left it.
  useDeskStack(selected, Number.POSITIVE_INFINITY);
  const group = groups.find((known) => known === params.work) ?? 'OPEN';
  const offset = (page - 1) * VEHICLE_SALES_PAGE_SIZE;
  const list = useRead(vehicleSales(group, params.q ?? '', offset));

  if (selected) {
    return <Sale key={selected} saleId={selected} onBack={queue.close} />;
  }
  return (
    <Section
      title="Vehicle sales"
      description="Find a sale, check the money, or finish the remaining work."
    >
      <ChoiceButtons
        label="Sales"
        options={GROUPS}
        value={group}
        onValueChange={(work) => queue.filter({ work })}
      />
      <SearchOnPress
        label="Vehicle name or sale number"
        button="Find sale"
        term={params.q}
        onSearch={(text) => queue.filter({ q: text.slice(0, LONGEST_SEARCH) || undefined })}
      />
      <DeskRead of={list}>
        {({ deals, total }) => (
          <>
            <RecordList
              of={deals}
              rowKey="deal_id"
              empty={{ icon: 'tag', title: 'No sales in this group.' }}
            >
              {(sale) => (
                <ListEntry>
                  <RecordLine
                    title={sale.listing.title}
                    lines={[
                      saleAmount(sale, sale.agreed_price),
                      joined(status(sale), sellerKind(sale)),
                    ]}
                    actions={
                      <Button
                        variant="secondary"
                        size="sm"
                        accessibilityLabel={`Open sale: ${sale.listing.title}`}
                        disabled={list.isFetching}
                        href={queue.row(sale.deal_id).href}
                        onPress={queue.row(sale.deal_id).onPress}
                      >
                        Open sale
                      </Button>
                    }
                  />
                </ListEntry>
              )}
            </RecordList>
            <OffsetPager
              total={total}
              offset={offset}
              pageSize={VEHICLE_SALES_PAGE_SIZE}
              disabled={list.isFetching}
              goTo={(next) => queue.goTo(next / VEHICLE_SALES_PAGE_SIZE + 1)}
            />
          </>
        )}
      </DeskRead>
      <Row>
        <Button
          variant="secondary"
          size="sm"
          icon="refresh"
          disabled={list.isFetching}
          onPress={() => list.refetch()}
        >
          Refresh sales
        </Button>
      </Row>
    </Section>
  );
}
