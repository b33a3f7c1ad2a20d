import { Card, Section, Stack } from '@vemora/ui';
import type { FulfilmentRecord } from '../../../../api/fulfilment/fulfilment';
import { Fact } from '../Fact';
import { arrivalWords, etaWords, unavailableWords } from './journeyWords';

/** The way to the customer. */
export function JourneyCard({ of: record }: { of: FulfilmentRecord }) {
  const { eta, arrivals, customer_unavailable } = record;
  if (eta.length + arrivals.length + customer_unavailable.length === 0) return null;
  return (
    <Card>
      <Section title="Journey">
        <Stack gap={1}>
          {eta.map((one) => (
            <Fact key={one.eta_id} matters={Boolean(one.delay_alerted_at)}>
              {etaWords(one)}
            </Fact>
          ))}
          {arrivals.map((arrival) => (
            <Fact key={arrival.arrival_id}>{arrivalWords(arrival)}</Fact>
          ))}
          {customer_unavailable.map((report) => (
            <Fact key={report.report_id} matters>
              {unavailableWords(report)}
            </Fact>
          ))}
        </Stack>
      </Section>
    </Card>
  );
}
