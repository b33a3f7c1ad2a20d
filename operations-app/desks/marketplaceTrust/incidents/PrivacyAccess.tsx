import { Card, Section } from '@vemora/ui';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { Lines } from '../Lines';
import { privateDataReads } from './queries';

/** Who looked at private data, and how long it is kept. */
export const PrivacyAccess = () => (
  <DeskRead of={useRead(privateDataReads)} errorTitle="Could not load the access to private data.">
    {({ policies, conversations, sensitive }) => (
      <>
        <Card>
          <Section title="Retention">
            <Lines
              none="No periods."
              of={policies.map(({ assistant_type, retain_days }) => ({
                id: assistant_type,
                line: `${assistant_type}: ${retain_days ? `${retain_days} days` : 'no period set'}`,
              }))}
            />
          </Section>
        </Card>
        <Card>
          <Section title="Conversation openings">
            <Lines
              none="Nobody opened a conversation."
              of={conversations.map((one) => ({
                id: one.access_id,
                line: joined(one.created_at, one.accessed_by, one.purpose, one.reason),
              }))}
            />
          </Section>
        </Card>
        <Card>
          <Section title="Sensitive data reads">
            <Lines
              none="Nobody read sensitive data."
              of={sensitive.map((one) => ({
                id: one.access_id,
                line: joined(
                  one.created_at,
                  [one.actor_type, one.actor_id].filter(Boolean).join(' '),
                  one.data_category,
                  [one.resource_type, one.resource_id].filter(Boolean).join(' '),
                  one.purpose,
                ),
              }))}
            />
          </Section>
        </Card>
      </>
    )}
  </DeskRead>
);
