import { Card, Section, ThemedText } from '@vemora/ui';
import type { DisputeCase } from '../../../api/disputes/disputes';
import { orDash } from '../../../desk-kit/words';

/** What is known of the customer and of open suspicions. */
export function RiskContext({
  of: { note, customer_history: customer, open_flags },
}: {
  of: DisputeCase['risk'];
}) {
  return (
    <Card>
      <Section title="Risk context" description={note}>
        <ThemedText>{`Customer: ${orDash(customer?.orders)} order(s), ${orDash(customer?.disputed_orders)} disputed.`}</ThemedText>
        {open_flags.map(({ flag_id, subject_type, pattern_type, evidence_summary }) => (
          <ThemedText key={flag_id}>
            {`Open ${orDash(subject_type).toLowerCase()} flag: ${pattern_type}`}
            {evidence_summary && ` — ${evidence_summary}`}
          </ThemedText>
        ))}
      </Section>
    </Card>
  );
}
