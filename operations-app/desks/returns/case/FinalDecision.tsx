import { Button, formatUgx, Row, Stack, ThemedText } from '@vemora/ui';
import type { ItemReturnCase } from '../../../api/returns/itemReturns';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import type { Decision } from '../../../desk-kit/decide/useDecision';
import type { Reason } from '../../../desk-kit/decide/useReason';
import { joined } from '../../../desk-kit/words';
import { DECISIONS, type DecisionChoice } from './returnDecision';

interface Props {
  c: ItemReturnCase;
  decide: Decision<unknown, DecisionChoice>;
  reason: Reason;
  /** This or another write on the return is running. */
  busy: boolean;
}

/** What Operations decides on a return that the merchant refused. */
export function FinalDecision({ c, decide, reason, busy }: Props) {
  const changed = decide.opened?.standing === 'changed' && !decide.busy;
  return (
    <>
      {c.can_decide && (
        <Stack gap={2}>
          <ThemedText variant="subheading">Final decision</ThemedText>
          <ThemedText variant="bodySmall" tone="muted">
            Contact the merchant and the customer first. The decision is final, and the reason is
            shown to both.
          </ThemedText>
          <ReasonField of={reason} label="Reason for the decision" />
          <Row wrap gap={2}>
            {(['PAY_BACK', 'NO_PAY_BACK'] as const).map((decision) => (
              <Button
                key={decision}
                variant={DECISIONS[decision].variant}
                disabled={busy || !reason.enough}
                onPress={() => decide.open({ decision, reason: reason.trimmed })}
              >
                {DECISIONS[decision].label}
              </Button>
            ))}
          </Row>
        </Stack>
      )}
      <DecisionDialog
        of={decide}
        words={({ decision, reason: why }) => {
          const { title, variant, effect } = DECISIONS[decision];
          const about = joined(c.order_ref, c.product_name, formatUgx(c.refund_amount));
          const follows = changed ? 'The return changed. Close and review again.' : effect;
          return {
            title,
            confirmLabel: 'Confirm decision',
            confirmVariant: variant,
            body: `${about}. ${follows} Reason: ${why}`,
          };
        }}
        // The body says it.
        changed=""
        confirmDisabled={busy || !c.can_decide}
      />
    </>
  );
}
