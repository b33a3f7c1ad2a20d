import { Card, Section, Stack } from '@vemora/ui';
import { useState } from 'react';
import type { TransportDelay } from '../../../api/marketplaceTrust/scheduledTransport';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useTools } from '../../../desk-kit/tools/useTools';
import { joined, spacedCode } from '../../../desk-kit/words';
import { Lines } from '../Lines';
import { MissedDispatchEntry } from './MissedDispatchEntry';
import { transportAnalytics, transportExceptions } from './queries';
import { RecordDelay } from './RecordDelay';

const delayLine = (delay: TransportDelay) => ({
  id: delay.transport_delay_id,
  line: joined(
    `${delay.origin_pudo_name} → ${delay.destination_pudo_name}`,
    delay.departure_date,
    delay.milestone,
    `${delay.delay_minutes ?? '?'} min`,
    `cause ${delay.reason_code ?? 'not recorded'}`,
  ),
});

/** Departures between PUDOs that were missed or will be late. */
export function TransportExceptions() {
  const read = useRead(transportExceptions);
  const reasons = useTools({ ids: 't156-', refresh: ['ops0156-transport'] });
  // A refused booking may mean that the departure is full by now.
  const bookings = useTools({ ids: 't156-', refresh: ['ops0156-transport', 'ops0156-next'] });
  const [open, setOpen] = useState<string>();
  return (
    <Card>
      <Stack>
        <DeskRead of={read} errorTitle="Could not load the transport exceptions.">
          {({ missed_dispatches: missed, transport_delays = [], reason_codes }) => (
            <>
              <Section title="Missed dispatches">
                <RecordList of={missed} rowKey="missed_dispatch_id" empty="None open.">
                  {(dispatch) => (
                    <MissedDispatchEntry
                      of={dispatch}
                      reasonCodes={reason_codes.missed_dispatch}
                      reasons={reasons}
                      bookings={bookings}
                      open={open === dispatch.missed_dispatch_id}
                      onOpen={(opened) => {
                        const id = dispatch.missed_dispatch_id;
                        setOpen(opened ? id : (now) => (now === id ? undefined : now));
                      }}
                    />
                  )}
                </RecordList>
              </Section>
              <Section title="Transport delays">
                <Lines of={transport_delays.map(delayLine)} none="None recorded." />
              </Section>
            </>
          )}
        </DeskRead>
        <RecordDelay causes={read.data?.reason_codes.transport_delay} />
        <Section title="Last 30 days">
          <DeskRead
            of={useRead(transportAnalytics)}
            errorTitle="Could not load the figures."
            compact
          >
            {(figures) => (
              <Lines
                of={Object.entries(figures)
                  .filter(([, value]) => value === undefined || typeof value === 'number')
                  .map(([name, value]) => ({
                    id: name,
                    line: `${spacedCode(name)}: ${value ?? '—'}`,
                  }))}
              />
            )}
          </DeskRead>
        </Section>
      </Stack>
    </Card>
  );
}
