import {
  Badge,
  Button,
  formatDateTime,
  LoadingSkeleton,
  Row,
  Screen,
  Section,
  Table,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { type PartnerLead, revealLeadPhone } from '../../api/applications/leads';
import { refusalOr } from '../../desk-kit/outcome/failureWords';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { useWrite } from '../../desk-kit/write/useWrite';
import { launchInterest, leads } from './queries';

/** Who would like to become a partner, and who waits for the application to come out. */
export function Leads() {
  const waiting = useRead(leads);
  const emails = useRead(launchInterest);
  // Only here, so that a number is hidden again with the screen and never stored.
  const [phones, setPhones] = useState<Readonly<Record<string, string>>>({});
  // A refusal is told beside the work: in the row it would move the buttons below.
  const reveal = useWrite({
    of: ({ lead_id, name }: PartnerLead) => ({ id: lead_id, name }),
    send: ({ lead_id }: PartnerLead) => revealLeadPhone(lead_id),
    done: null,
    failed: refusalOr('Could not show the phone number.'),
  });
  const show = async (lead: PartnerLead) => {
    const shown = await reveal.run(lead);
    if (shown) setPhones((now) => ({ ...now, [lead.lead_id]: shown.answer.phone }));
  };
  return (
    <Screen
      title="Partner Leads"
      subtitle="Phone numbers are masked. Showing one is recorded in the audit log."
    >
      <DeskRead
        of={waiting}
        errorTitle="Couldn't load leads"
        skeleton={<LoadingSkeleton label="Loading leads" />}
      >
        {(rows) => (
          <Table
            rows={rows}
            rowKey={({ lead_id }) => lead_id}
            emptyMessage="No leads yet."
            columns={[
              { key: 'kind', header: 'Kind', render: ({ kind }) => <Badge>{kind}</Badge> },
              { key: 'name', header: 'Name', primary: true, render: ({ name }) => name },
              {
                key: 'detail',
                header: 'Business / vehicle',
                grow: 1.5,
                render: ({ detail }) => detail,
              },
              {
                key: 'phone',
                header: 'Phone',
                grow: 2,
                render: (lead, inCard) =>
                  phones[lead.lead_id] ?? (
                    <Row wrap gap={2} justify={inCard ? 'flex-end' : undefined}>
                      <ThemedText variant="bodySmall" tone="muted">
                        {lead.phone_masked}
                      </ThemedText>
                      <Button
                        variant="secondary"
                        size="sm"
                        disabled={reveal.busy}
                        onPress={() => show(lead)}
                      >
                        Show phone
                      </Button>
                    </Row>
                  ),
              },
              {
                key: 'created',
                header: 'Received',
                grow: 1.5,
                render: ({ created_at }) => formatDateTime(created_at),
              },
            ]}
          />
        )}
      </DeskRead>
      <Section
        title="App launch list"
        description={
          'Emails left on the website\'s "app is coming soon" page. They are not accounts and are not verified.'
        }
      >
        <DeskRead
          of={emails}
          compact
          errorTitle="Couldn't load the launch list"
          skeleton={<LoadingSkeleton rows={2} label="Loading the launch list" />}
        >
          {(rows) => (
            <Table
              rows={rows}
              rowKey={({ launch_interest_id }) => launch_interest_id}
              emptyMessage="No emails yet."
              columns={[
                { key: 'email', header: 'Email', primary: true, render: ({ email }) => email },
                {
                  key: 'created',
                  header: 'Received',
                  render: ({ created_at }) => formatDateTime(created_at),
                },
              ]}
            />
          )}
        </DeskRead>
      </Section>
    </Screen>
  );
}
