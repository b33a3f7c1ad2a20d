import { Badge, Button, ThemedText } from '@vemora/ui';
import { type AutomationRule, previewAutomationRule } from '../../../api/policy/supportRules';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { ruleWords, standingOf } from './automationWords';

/** What of a rule is changed, without the version and the reason that go with it. */
export type RuleSwitch = Pick<AutomationRule, 'enabled'> | Pick<AutomationRule, 'mode'>;

interface Props {
  of: AutomationRule;
  /** No reason is given yet, or another change is on its way. */
  held: boolean;
  onChange: (change: RuleSwitch) => void;
}

/** One rule, with a test of what it would have done. */
export function AutomationEntry({ of: rule, held, onChange }: Props) {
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
              onPress={() => onChange({ enabled: !rule.enabled })}
            >
              {rule.enabled ? 'Switch off' : 'Switch on'}
            </Button>
            <Button
              size="sm"
              variant={acts ? 'secondary' : 'danger'}
              disabled={held}
              onPress={() => onChange({ mode: acts ? 'PREVIEW' : 'ACTIVE' })}
            >
              {acts ? 'Back to preview' : 'Let it act'}
            </Button>
          </>
        }
      >
        {test.outcome?.text && (
          <ThemedText
            variant="bodySmall"
            aria-live="polite"
            tone={test.outcome.tone === 'alert' ? 'alert' : undefined}
          >
            {test.outcome.text}
          </ThemedText>
        )}
      </RecordLine>
    </ListEntry>
  );
}
