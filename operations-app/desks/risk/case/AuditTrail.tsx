import { Card, formatDateTime, Section } from '@vemora/ui';
import type { RiskCaseRecord } from '../../../api/risk/risk';
import { Lines } from '../../../desk-kit/layout/Lines';
import { joined } from '../../../desk-kit/words';

/** Who did what with the case. */
export const AuditTrail = ({ of: entries }: { of: RiskCaseRecord['audit_trail'] }) => (
  <Card>
    <Section title="Audit trail">
      <Lines
        variant="bodySmall"
        of={entries.map(({ at, action, actor, outcome }) =>
          joined(formatDateTime(at), action, actor, outcome),
        )}
        none="Nothing recorded yet."
      />
    </Section>
  </Card>
);
