import { Card, Grid, InlineAlert, Section, Select, TextInput } from '@vemora/ui';
import {
  type AutomationRule,
  createAutomationRule,
  type NewAutomationRule,
  setAutomationRuleState,
} from '../../../api/policy/supportRules';
import { ReasonField } from '../../../desk-kit/decide/ReasonField';
import { useReason } from '../../../desk-kit/decide/useReason';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { Note } from '../../../desk-kit/layout/Note';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { automationRules } from '../queries';
import { recordedWrite } from '../recordedWrite';
import { AutomationEntry, type RuleSwitch } from './AutomationEntry';
import { ANY_PRIORITY, type AnyPriority } from './casePriorities';

const ABOUT =
  'An automation can only alert one worker or add a tag to a new support case. It cannot refund, pay, suspend, assign or decide anything. A new rule starts switched off, in preview: it only records what it would do.';

const ACTIONS = [
  { value: 'TAG', label: 'Tag the case' },
  { value: 'ALERT', label: 'Alert a worker' },
] as const;

const NEW_RULE = {
  name: '',
  category: '',
  priority: '' as AnyPriority,
  action: 'TAG' as (typeof ACTIONS)[number]['value'],
  tag: '',
  worker: '',
};

/** What is done by itself when a support case opens. */
export function AutomationsPanel() {
  const rules = useRead(automationRules);
  const form = useForm(NEW_RULE, { kinds: { name: atLeast(3) } });
  const { name, priority, action } = form.values;
  const target = action === 'ALERT' ? 'worker' : 'tag';
  const newRule = (): NewAutomationRule => {
    const category = form.toSend('category');
    return {
      name,
      trigger: 'SUPPORT_CASE_OPENED',
      conditions: { ...(category && { category }), ...(priority && { priority }) },
      ...(action === 'ALERT'
        ? { action, action_params: { operator_id: form.toSend('worker', '') } }
        : { action, action_params: { tag: form.toSend('tag', '') } }),
    };
  };
  const create = useWrite({
    ...recordedWrite,
    form,
    send: async () => createAutomationRule(newRule()),
    refresh: ['automation-rules'],
  });
  const reason = useReason(5);
  const change = useWrite({
    ...recordedWrite,
    form: reason,
    of: ({ rule }) => ({ id: rule.rule_id, name: rule.name }),
    send: ({ rule, to }: { rule: AutomationRule; to: RuleSwitch }) =>
      setAutomationRuleState(rule.rule_id, {
        ...to,
        expectedVersion: rule.version,
        reason: reason.typed,
      }),
    refresh: ['automation-rules'],
    // It is refused when the rule has moved on, and would be again and again.
    refreshAlways: true,
  });
  return (
    <Card>
      <Section title="Automations (support cases)">
        <InlineAlert>{ABOUT}</InlineAlert>
        <DeskRead of={rules} compact errorTitle="Couldn't load automations" skeletonRows={8}>
          {(list) => (
            <RecordList
              of={list}
              rowKey="rule_id"
              empty={{ icon: 'inbox', title: 'No automations yet.' }}
              nameOf={({ name: called }) => called}
            >
              {(rule) => (
                <AutomationEntry
                  of={rule}
                  held={change.busy || !reason.enough}
                  onSwitch={(to) => change.run({ rule, to })}
                />
              )}
            </RecordList>
          )}
        </DeskRead>
        {!!rules.data?.length && !reason.enough && (
          <Note>To switch or change a rule, write the reason below first.</Note>
        )}
        <SendForm of={create} label="Create (off, preview)" ready={form.has(target)}>
          <Grid minColumnWidth={220} maxColumns={3} gap={2} style={{ alignItems: 'flex-end' }}>
            <TextInput label="Name" {...form.field('name')} />
            <TextInput label="Category (blank = any)" {...form.field('category')} />
            <Select label="Priority" options={ANY_PRIORITY} {...form.choice('priority')} />
            <Select label="Action" options={ACTIONS} {...form.choice('action')} />
            {action === 'ALERT' ? (
              <TextInput
                label="Worker id to alert"
                autoCapitalize="none"
                {...form.field('worker')}
              />
            ) : (
              <TextInput label="Tag" autoCapitalize="none" {...form.field('tag')} />
            )}
          </Grid>
        </SendForm>
        <ReasonField of={reason} label="Reason for switching or changing a rule" />
        <Outcome of={change} untilTyped />
      </Section>
    </Card>
  );
}
