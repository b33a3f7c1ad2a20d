import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import { Card, formatDateTime, TextInput, ThemedText } from '@vemora/ui';
import {
  type AgentPolicy,
  type NewAgentPolicy,
  setAgentPolicy,
} from '../../../api/policy/policyVersions';
import { DecisionDialog } from '../../../desk-kit/decide/DecisionDialog';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { amountText, day, limited, needed } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { currentAnswer } from '../../../desk-kit/read/currentAnswer';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { nonnegativeAmount } from '../../../desk-kit/typedValues';
import { agentPolicy } from '../queries';
import { LookedUpRule } from './LookedUpRule';
import { NewVersionCard } from './NewVersionCard';
import { dayOf, NO_LISTS, savedFrom, startOfDay } from './versionWords';

const ABOUT = `${NO_LISTS} There's also no "list all versions" for agent policy — only the version effective at a given moment (GET .../policy/agent?toolName=&atDate=), so only the currently-effective row is shown, not full history.`;

/** How much a tool of the assistant may approve without a person. */
export const AgentPolicyPanel = () => (
  <LookedUpRule about={ABOUT} asksFor="tool name">
    {(toolName) => <AgentRule toolName={toolName} />}
  </LookedUpRule>
);

const NEW_VERSION = { amount: '', from: '' };
const KINDS = {
  amount: limited(amountText, nonnegativeAmount, amountText.says),
  from: needed(day),
};

function AgentRule({ toolName }: { toolName: string }) {
  const rule = useQuery(agentPolicy(toolName));
  const form = useForm(NEW_VERSION, { kinds: KINDS });
  const add = useDecision({
    form,
    read: agentPolicy(toolName),
    see: (seen, _version: NewAgentPolicy) => seen,
    send: ({ choice }, { still }) => setAgentPolicy(choice, still),
    closes: 'succeeded',
    done: (_answer, { choice }) => savedFrom(choice.effectiveFrom),
    failed: 'Save failed.',
    refresh: [['agent-policy', toolName]],
  });
  return (
    <>
      <FailedReadNotice of={rule} compact title="Could not load the existing tool rule." />
      <RuleInForce of={rule} />
      <NewVersionCard
        after={rule}
        of={add}
        onSave={() =>
          add.open({
            toolName,
            maxAutoApproveAmount: form.toSend('amount'),
            effectiveFrom: startOfDay(form.toSend('from')),
          })
        }
      >
        <TextInput label="Max auto-approve amount (blank = no cap)" {...form.field('amount')} />
        <TextInput label="Effective from (YYYY-MM-DD)" {...form.field('from')} />
      </NewVersionCard>
      <DecisionDialog
        of={add}
        words={({ maxAutoApproveAmount = 'no cap', effectiveFrom }) => ({
          title: 'Confirm new agent policy version',
          body: `Tool ${toolName}: maximum auto-approval ${maxAutoApproveAmount}, from ${dayOf(effectiveFrom)}.`,
        })}
      />
    </>
  );
}

function RuleInForce({ of: rule }: { of: UseQueryResult<{ inForce: AgentPolicy | null }> }) {
  const answer = currentAnswer(rule);
  const inForce = answer?.inForce;
  if (inForce) {
    return (
      <Card>
        <ThemedText>
          Currently effective: max auto-approve{' '}
          <ThemedText style={{ fontWeight: '700' }}>
            {inForce.max_auto_approve_amount || '(no cap)'}
          </ThemedText>
          {`, since ${formatDateTime(inForce.effective_from)}`}
        </ThemedText>
      </Card>
    );
  }
  const words = answer ? 'No agent policy currently effective for this tool.' : 'Rule unavailable';
  return <ThemedText tone="muted">{rule.isFetching ? 'Loading rule…' : words}</ThemedText>;
}
