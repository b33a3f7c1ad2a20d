import { Badge, Button } from '@vemora/ui';
import { type AutomationRule, previewAutomationRule } from '../../../api/policy/supportRules';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { ruleWords, standingOf } from './automationWords';

export interface RuleSwitch {
  rule: AutomationRule;
  /** What the button says. */
  action: string;
  change: Pick<AutomationRule, 'enabled'> | Pick<AutomationRule, 'mode'>;
}

interface Props {
  of: AutomationRule;
  /** Another rule is being switched. */
  busy: boolean;
  onSwitch: (choice: RuleSwitch) => void;
}

/** One rule, with a test of what it would have done. */
export function AutomationEntry({ of: rule, busy, onSwitch }: Props) {
  const { label, tone } = standingOf(rule);
  const acts = rule.mode === 'ACTIVE';
  const test = useWrite({
    send: () => previewAutomationRule(rule.rule_id),
    done: ({ checked, would_act_on }) =>
      `Test: of the last ${checked} cases, it would have acted on ${would_act_on}.`,
    failed: messageOr('Failed'),
  });
  const switches: { action: string; isGrave?: boolean; change: RuleSwitch['change'] }[] = [
    { action: rule.enabled ? 'Switch off' : 'Switch on', change: { enabled: !rule.enabled } },
    acts
      ? { action: 'Back to preview', change: { mode: 'PREVIEW' } }
      : { action: 'Let it act', change: { mode: 'ACTIVE' }, isGrave: true },
  ];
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
            {switches.map(({ action, isGrave, change }) => (
              <Button
                key={action}
                size="sm"
                variant={isGrave ? 'danger' : 'secondary'}
                disabled={busy}
                onPress={() => onSwitch({ rule, action, change })}
              >
                {action}
              </Button>
            ))}
          </>
        }
      />
    </ListEntry>
  );
}
