import { Badge, Button, Card, formatDateTime, Section, TextInput, ThemedText } from '@vemora/ui';
import { recordLogisticsPolicyDecision } from '../../api/logistics/logistics';
import { useForm } from '../../desk-kit/form/useForm';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { formatValue } from '../../desk-kit/record/formatValue';
import { codeLabels, joined } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import { OutcomeInSight } from '../../desk-kit/write/OutcomeInSight';
import { ownerRules } from './queries';
import { useLogisticsWrite } from './useLogisticsWrite';

const OWNER_RULE_LABELS = {
  RETURN_COST_RESPONSIBILITY: 'Who pays for a return to the seller',
  RETURN_REFUND_PAYOUT_TREATMENT: 'Refund, delivery fee and payouts when a return completes',
};
const ruleLabel = codeLabels(OWNER_RULE_LABELS, String);

const WHY = (
  <ThemedText tone="muted">
    Returns stay blocked until both are recorded. Only an Operations administrator can record the
    owner's decision.
  </ThemedText>
);

/** What the owner of the marketplace has decided about returns, word for word. */
export function OwnerRules() {
  const read = useRead(ownerRules);
  const typed = useForm<Record<string, string>>({});
  const record = useLogisticsWrite({
    restsOn: asSeen(ownerRules, (rules, key) => rules.find((rule) => rule.key === key)?.decision),
    send: (key: string, { still }) =>
      recordLogisticsPolicyDecision({ key, decision: typed.values[key] ?? '' }, still),
    done: 'Decision recorded.',
  });
  return (
    <>
      <DeskRead of={read} compact errorTitle="Couldn't load owner rules" skeleton={WHY}>
        {(rules) => (
          <>
            {WHY}
            {rules.map(({ key, decision }) => (
              <Card key={key}>
                <Section
                  title={ruleLabel(key)}
                  meta={
                    <Badge tone={decision ? 'healthy' : 'alert'}>
                      {decision ? 'decided' : 'not decided'}
                    </Badge>
                  }
                >
                  {decision ? (
                    <ThemedText>
                      {joined(
                        formatValue(decision.value),
                        `recorded ${formatDateTime(decision.approved_at)}`,
                      )}
                    </ThemedText>
                  ) : (
                    <>
                      <TextInput
                        label="Owner's decision (verbatim)"
                        multiline
                        {...typed.field(key)}
                      />
                      <Button
                        disabled={record.busy || !typed.values[key]?.trim()}
                        onPress={() => record.run(key)}
                      >
                        Record decision
                      </Button>
                    </>
                  )}
                </Section>
              </Card>
            ))}
          </>
        )}
      </DeskRead>
      <OutcomeInSight of={record} />
    </>
  );
}
