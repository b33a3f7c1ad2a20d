import { Card, Row, Section } from '@vemora/ui';
import type { C2cHandlingEvents } from '../../../api/personalSales/personalSalesSetup';
import { path } from '../../../api/request';
import { Lines } from '../../../desk-kit/layout/Lines';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { handlingEvents } from '../queries';
import { dayOf, ugx } from '../salesWords';
import { SendButton } from '../work/SendButton';
import { useSalesWork } from '../work/salesWork';

/** The button of a fee goes with it, so they tell in one place. */
const WAIVED = 'waived fee';

const stationLine = (row: C2cHandlingEvents['by_station'][number]): string =>
  joined(
    row.city_id || '-',
    `PUDO ${row.station_id}`,
    row.event_kind,
    `${row.events} event(s)`,
    row.charge_state,
    ugx(row.fees),
  );

/** What PUDOs did lately, and the fees that can still be waived. */
export function HandlingEvents() {
  const { reason, write } = useSalesWork();
  return (
    <Card>
      <Section title="Handling events (last 30 days)">
        <DeskRead of={useRead(handlingEvents)} errorTitle="Couldn't load the handling events">
          {({ by_station, events }) => (
            <>
              <Lines of={by_station.map(stationLine)} none="No handling events yet." />
              <Row wrap gap={2}>
                {events
                  .filter(({ charge_state }) => charge_state === 'ASSESSED')
                  .map(({ event_id: id, fee_amount, event_kind, occurred_at }) => ({
                    id,
                    fee: `${ugx(fee_amount)} (${event_kind}, ${dayOf(occurred_at)})`,
                  }))
                  .map(({ id, fee }) => (
                    <SendButton
                      key={id}
                      request={() => ({
                        path: path`/operations/c2c/handling-events/${id}/waive`,
                        body: { reason },
                        done: 'Fee waived.',
                        of: { id: WAIVED, name: fee },
                        restsOn: asSeen(handlingEvents, (now) =>
                          now.events.find(({ event_id }) => event_id === id),
                        ),
                      })}
                    >
                      {`Waive ${fee}`}
                    </SendButton>
                  ))}
                <Outcome of={write} about={WAIVED} tone="success" />
              </Row>
            </>
          )}
        </DeskRead>
      </Section>
    </Card>
  );
}
