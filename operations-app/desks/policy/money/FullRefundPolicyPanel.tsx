import { Card, formatDateTime, InlineAlert, Section } from '@vemora/ui';
import type { FullRefundPolicy } from '../../../api/refunds/refunds';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { fullRefundPolicy } from '../queries';

const RULE =
  'One authorised worker approves an ordinary full refund, regardless of amount. Existing open two-person requests must still be resolved. Partial and counter refunds keep their own rules.';

function ruleWords(rule: FullRefundPolicy['history'][number]): string {
  const from = `${rule.threshold} ${rule.currency} · ${formatDateTime(rule.effective_from)}`;
  return rule.effective_to ? `${from} – ${formatDateTime(rule.effective_to)}` : from;
}

/** Who approves full refunds, which nobody changes here, and the rules before. */
export const FullRefundPolicyPanel = () => (
  <Card>
    <Section title="Full refunds">
      <InlineAlert>{RULE}</InlineAlert>
      <Section title="Previous rules (not in use)">
        <DeskRead of={useRead(fullRefundPolicy)} compact errorTitle="Could not load old rules">
          {({ history }) => <Lines variant="bodySmall" tone="muted" of={history.map(ruleWords)} />}
        </DeskRead>
      </Section>
    </Section>
  </Card>
);
