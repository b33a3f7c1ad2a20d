import { Badge, Card, formatDateTime, Section, TextInput, ThemedText } from '@vemora/ui';
import { recordLogisticsPolicyDecision } from '../../api/logistics/logistics';
import type { StillSo } from '../../api/request';
import { needed } from '../../desk-kit/form/kinds';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { formatValue } from '../../desk-kit/record/formatValue';
import { codeLabels, joined } from '../../desk-kit/words';
import { asSeen } from '../../desk-kit/write/asSeen';
import type { Write } from '../../desk-kit/write/useWrite';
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

interface Recorded {
  key: string;
  decision: string;
}

/** What the owner of the marketplace has decided about returns, word for word. */
export function OwnerRules() {
  const read = useRead(ownerRules);
  const record = useLogisticsWrite<Recorded, StillSo>({
    restsOn: asSeen(
      ownerRules,
      (rules, { key }) => rules.find((rule) => rule.key === key)?.decision,
    ),
    send: (recorded, { still }) => recordLogisticsPolicyDecision(recorded, still),
    done: 'Decision recorded.',
  });
  return (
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
                  <RecordDecision rule={key} write={record} />
                )}
              </Section>
            </Card>
          ))}
        </>
      )}
    </DeskRead>
  );
}

interface RecordProps {
  rule: string;
  write: Write<unknown, Recorded>;
}

function RecordDecision({ rule: key, write }: RecordProps) {
  const form = useForm(
    { decision: '' },
    { of: { id: key, name: ruleLabel(key) }, kinds: { decision: needed() }, once: true },
  );
  const record = write.with({ form });
  return (
    <SendForm
      of={record}
      label="Record decision"
      onSend={() => record.run({ key, decision: form.values.decision })}
    >
      <TextInput label="Owner's decision (verbatim)" multiline {...form.field('decision')} />
    </SendForm>
  );
}
