import { Badge, Button } from '@vemora/ui';
import { type AutomationRule, previewAutomationRule } from '../../../api/policy/supportRules';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { ruleWords, standingOf } from './automationWords';

/** What of a rule is changed. */
export type RuleSwitch = Pick<AutomationRule, 'enabled'> | Pick<AutomationRule, 'mode'>;

interface Props {
  of: AutomationRule;
  /** No reason is given yet, or another change is on its way. */
  held: boolean;
  onSwitch: (to: RuleSwitch) => void;
}

/** One rule, with a test of what it would have done. */
export function AutomationEntry({ of: rule, held, onSwitch }: Props) {
  const { label, tone } = standingOf(rule);
  const acts = rule.mode === 'ACTIVE';
  const test = useWrite({
    send: () => previewAutomationRule(rule.rule_id),
    done: ({ checked, would_act_on }) =>
      `Test: of the last ${checked} cases, it would have acted on ${would_act_on}.`,
    failed: messageOr('Failed'),
  });
  return (
    <ListEntry>
      <RecordLine
        title={rule.name}
        mark={<Badge tone={tone}>{label}</Badge>}
        lines={[ruleWords(rule)]}
        actions={
          <>
            <Button size="sm" variant="secondary" disabled={test.busy} onPress={() => test.run()}>
              Test on recent cases
            </Button>
            <Button
              size="sm"
              variant="secondary"
              disabled={held}
              onPress={() => onSwitch({ enabled: !rule.enabled })}
            >
              {rule.enabled ? 'Switch off' : 'Switch on'}
            </Button>
            <Button
              size="sm"
              variant={acts ? 'secondary' : 'danger'}
              disabled={held}
              onPress={() => onSwitch({ mode: acts ? 'PREVIEW' : 'ACTIVE' })}
            >
              {acts ? 'Back to preview' : 'Let it act'}
            </Button>
          </>
        }
      />
      <Outcome of={test} />
    </ListEntry>
  );
}
