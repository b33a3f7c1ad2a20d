import { Card, Grid, InlineAlert, Section, Select, TextInput } from '@vemora/ui';
import {
  type AutomationRuleChange,
  createAutomationRule,
  type NewAutomationRule,
  setAutomationRuleState,
} from '../../../api/policy/supportRules';
import { atLeast } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { OutcomeInSight } from '../../../desk-kit/outcome/OutcomeInSight';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { useRecordOnce } from '../../../desk-kit/write/useRecordOnce';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { automationRules } from '../queries';
import { recordedWrite } from '../recordedWrite';
import { AutomationEntry } from './AutomationEntry';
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

interface Change {
  rule: { id: string; name: string };
  change: AutomationRuleChange;
}

/** What is done by itself when a support case opens. */
export function AutomationsPanel() {
  const rules = useRead(automationRules);
  const form = useForm(NEW_RULE, { kinds: { name: atLeast(3) }, once: true, stays: true });
  const reason = useForm({ reason: '' }, { kinds: { reason: atLeast(5) }, once: true });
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
  const recordOnce = useRecordOnce(automationRules);
  const create = () => {
    const rule = newRule();
    return recordOnce(
      rule,
      (all) => all.filter((one) => one.name === rule.name.trim()),
      () => createAutomationRule(rule),
    );
  };
  const work = useWrite({
    ...recordedWrite,
    form: reason,
    of: (changed?: Change) => changed?.rule,
    send: (changed?: Change) =>
      changed ? setAutomationRuleState(changed.rule.id, changed.change) : create(),
    refresh: ['automation-rules'],
    // A change is refused when the rule has moved on, and would be again and again.
    refreshAlways: true,
  });
  const creation = work.with({ form });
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
            >
              {(rule) => (
                <AutomationEntry
                  of={rule}
                  held={work.busy || !reason.complete}
                  onChange={(change) =>
                    work.run({
                      rule: { id: rule.rule_id, name: rule.name },
                      change: {
                        ...change,
                        expectedVersion: rule.version,
                        reason: reason.values.reason,
                      },
                    })
                  }
                />
              )}
            </RecordList>
          )}
        </DeskRead>
        <SendForm
          of={creation}
          label="Create (off, preview)"
          ready={form.has(target)}
          onSend={() => creation.run(undefined)}
        >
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
        <TextInput label="Reason for switching or changing a rule" {...reason.field('reason')} />
        <OutcomeInSight of={work} />
      </Section>
    </Card>
  );
}
