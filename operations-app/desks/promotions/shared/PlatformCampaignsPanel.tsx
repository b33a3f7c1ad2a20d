import { useQuery } from '@tanstack/react-query';
import { Card, Section, Select, ThemedText } from '@vemora/ui';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { lowerCode } from '../../../desk-kit/words';
import { ChosenEvent } from '../events/ChosenEvent';
import { CreateEvent } from '../events/CreateEvent';
import { EventsRead } from '../events/EventsRead';
import { platformEvents } from '../queries';

const ABOUT =
  "Create events and review stores' offers. Unlike advertising, campaign discounts change the amount customers pay. A funded budget is an Operations-authorized expense ceiling, not a wallet balance. Once approved, maximum commitments are retained for late-payment safety.";

/** The platform's own promotions, from their draft to their end. */
export function PlatformCampaignsPanel() {
  const { data: events } = useQuery(platformEvents);
  const { params, change, open } = usePlace('Policy');
  const event = events?.find(({ campaign_id }) => campaign_id === params.event);
  // While the events can't be read, the one in the address counts.
  const chosen = (events ? event?.campaign_id : params.event) ?? '';
  usePageTitle({ record: event?.name });
  return (
    <>
      <Card>
        <Section title="Platform promotional events" description={ABOUT}>
          <CreateEvent />
          <Select
            label="Manage event"
            searchable
            options={[
              { value: '', label: 'Select event' },
              ...(events ?? []).map(({ campaign_id, name, state }) => ({
                value: campaign_id,
                label: `${name} · ${lowerCode(state)}`,
              })),
            ]}
            value={chosen}
            onValueChange={(id) => (id ? open({ event: id }) : change({ event: undefined }))}
          />
        </Section>
      </Card>
      {chosen ? (
        <ChosenEvent key={chosen} campaignId={chosen} />
      ) : (
        <EventsRead>
          {({ length }) => length === 0 && <ThemedText tone="muted">No events yet.</ThemedText>}
        </EventsRead>
      )}
    </>
  );
}
