import { Card, formatDateTime, Section, ThemedText } from '@vemora/ui';
import type { RiskCaseRecord } from '../../../api/risk';
import { joined } from '../../../desk-kit/words';

/** Who did what with the case. */
export const AuditTrail = ({ of: entries }: { of: RiskCaseRecord['audit_trail'] }) => (
  <Card>
    <Section title="Audit trail">
      {entries.map(({ at, action, actor, outcome }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: two things may happen at once
        <ThemedText key={index} variant="bodySmall">
          {joined(formatDateTime(at), action, actor, outcome)}
        </ThemedText>
      ))}
    </Section>
  </Card>
);
