import { Card, Section, ThemedText } from '@vemora/ui';
import type { DisputeCase } from '../../../api/disputes/disputes';

/** What is known of the customer and of open suspicions. */
export function RiskContext({
  of: { note, customer_history, open_flags },
}: {
  of: DisputeCase['risk'];
}) {
  const { orders, disputed_orders } = customer_history;
  return (
    <Card>
      <Section title="Risk context" description={note}>
        <ThemedText>{`Customer: ${orders} order(s), ${disputed_orders} disputed.`}</ThemedText>
        {open_flags.map(({ flag_id, subject_type, pattern_type, evidence_summary }) => (
          <ThemedText key={flag_id}>
            {`Open ${subject_type.toLowerCase()} flag: ${pattern_type}`}
            {evidence_summary && ` — ${evidence_summary}`}
          </ThemedText>
        ))}
      </Section>
    </Card>
  );
}
