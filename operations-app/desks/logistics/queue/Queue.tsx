import { Button, InlineAlert, ListGroup, SearchField, Stack } from '@vemora/ui';
import type { LogisticsQueue } from '../../../api/logistics/logistics';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { matchesResolutionSearch } from '../../../desk-kit/read/searchMatches';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { lastEight } from '../../../desk-kit/words';
import { logisticsQueue } from '../queries';
import { BookingCard } from './BookingCard';
import { CaseCard } from './CaseCard';
import { caseKindLabel } from './caseRules';

/** The most cases, and the most bookings, that the service gives. */
const MOST = 200;

const isEmpty = ({ cases, bookings }: LogisticsQueue) => !cases.length && !bookings.length;

/** The parcels that wait for a decision, and the intercity bookings that need another departure. */
export function Queue() {
  const read = useRead(logisticsQueue);
  // One entry is open at a time, so a booking stands in the same place of the address as a case.
  const { search, selected, select, close } = useQueue(usePlace('Logistics'), {
    record: 'caseId',
    pauseMs: 100,
    least: 1,
  });

  const found = (...fields: string[]) => matchesResolutionSearch(search.text, ...fields);
  const toggle = (id: string) => () => (id === selected ? close() : select(id));
  const rowsOf = ({ cases, bookings }: LogisticsQueue) => [
    ...cases
      .filter(({ case_id, order_id, fulfillment_group_id, reason, kind }) =>
        found(case_id, order_id, fulfillment_group_id, reason, caseKindLabel(kind)),
      )
      .map((c) => (
        <CaseCard
          key={c.case_id}
          c={c}
          open={c.case_id === selected}
          onToggle={toggle(c.case_id)}
        />
      )),
    ...bookings
      .filter(({ booking_id, order_id, fulfillment_group_id }) =>
        found(booking_id, order_id, fulfillment_group_id),
      )
      .map((b) => (
        <ListEntry key={b.booking_id}>
          <Button variant="secondary" size="sm" onPress={toggle(b.booking_id)}>
            {`Rebook intercity · order ${lastEight(b.order_id)}`}
          </Button>
          {b.booking_id === selected && <BookingCard b={b} />}
        </ListEntry>
      )),
  ];

  return (
    <DeskRead
      of={read}
      compact
      errorTitle="Couldn't load logistics queue"
      isEmpty={isEmpty}
      empty={{ icon: 'truck', title: 'No logistics cases need attention.' }}
    >
      {(list) => {
        const rows = rowsOf(list);
        return (
          <Stack gap={3}>
            <SearchField
              label="Find order, parcel or case in this list"
              value={search.text}
              onChangeText={search.change}
              onSubmit={search.submit}
            />
            {(list.cases.length >= MOST || list.bookings.length >= MOST) && (
              <InlineAlert>
                This list may be incomplete; it shows up to 200 cases and 200 bookings.
              </InlineAlert>
            )}
            {rows.length > 0 && <ListGroup>{rows}</ListGroup>}
          </Stack>
        );
      }}
    </DeskRead>
  );
}
