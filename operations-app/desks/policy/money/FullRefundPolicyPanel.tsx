import { useQuery } from '@tanstack/react-query';
import { Card, formatDateTime, InlineAlert, Section, Stack, ThemedText } from '@vemora/ui';
import type { FullRefundPolicy } from '../../../api/refunds';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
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
        <DeskRead of={useQuery(fullRefundPolicy)} compact errorTitle="Could not load old rules">
          {({ history }) => (
            <Stack gap={1}>
              {history.map((rule) => (
                <ThemedText key={ruleWords(rule)} variant="bodySmall" tone="muted">
                  {ruleWords(rule)}
                </ThemedText>
              ))}
            </Stack>
          )}
        </DeskRead>
      </Section>
    </Section>
  </Card>
);
