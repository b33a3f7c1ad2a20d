import { Button, Card, formatDateTime, Section, ThemedText } from '@vemora/ui';
import type { RiskCaseRecord } from '../../../api/risk/risk';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { joined, orDash, withDecimals } from '../../../desk-kit/words';

/** The evidence, and how much weight it can bear. */
export function WhyFlagged({ of: record }: { of: RiskCaseRecord }) {
  const { why_flagged: why, source_support_case_id: caseId } = record;
  const { linkTo } = useAppNavigation();
  return (
    <Card>
      <Section title="Why was this case flagged?">
        <ThemedText selectable>{why.evidence}</ThemedText>
        <ThemedText variant="bodySmall">{`What this signal observes: ${orDash(why.observes)}`}</ThemedText>
        <ThemedText variant="bodySmall">{`Keep in mind: ${orDash(why.caveat)}`}</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          {joined(
            `Source: ${orDash(why.source)}`,
            `generated ${formatDateTime(why.generated_at)}`,
            `score ${withDecimals(why.score, 2)} (${orDash(why.severity_rule)})`,
          )}
        </ThemedText>
        {caseId && (
          <Button variant="secondary" size="sm" {...linkTo('SupportCaseDetail', { caseId })}>
            Open the support case
          </Button>
        )}
      </Section>
    </Card>
  );
}
