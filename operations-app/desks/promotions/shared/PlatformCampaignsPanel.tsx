import { useQuery } from '@tanstack/react-query';
import { Card, Section, Select, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { lowerCode } from '../../../desk-kit/words';
import { ChosenEvent } from '../events/ChosenEvent';
import { CreateEvent } from '../events/CreateEvent';
import { EventsRead } from '../events/EventsRead';
import { platformEvents } from '../queries';

const ABOUT =
  "Create events and review stores' offers. Unlike advertising, campaign discounts change the amount customers pay. A funded budget is an Operations-authorized expense ceiling, not a wallet balance. Once approved, maximum commitments are retained for late-payment safety.";

/** The platform's own promotions, from their draft to their end. */
export function PlatformCampaignsPanel() {
  const { data: events = [] } = useQuery(platformEvents);
  const [chosen, setChosen] = useState('');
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
              ...events.map(({ campaign_id, name, state }) => ({
                value: campaign_id,
                label: `${name} · ${lowerCode(state)}`,
              })),
            ]}
            value={chosen}
            onValueChange={setChosen}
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
