import type { Tone } from '@vemora/ui';
import type { AutomationRule } from '../../../api/policy/supportRules';
import { isMissing, orDash } from '../../../desk-kit/words';

/** Whether a rule runs, and whether it then does anything. */
export function standingOf({ enabled, mode }: AutomationRule): { label: string; tone: Tone } {
  if (!enabled) return { label: 'off', tone: 'neutral' };
  return mode === 'ACTIVE'
    ? { label: 'on · acting', tone: 'alert' }
    : { label: 'on · preview', tone: 'neutral' };
}

/** A rule in one sentence, and how it went lately. */
export function ruleWords({ conditions, action, action_params, runs }: AutomationRule): string {
  const met = Object.entries(conditions).flatMap(([name, value]) =>
    isMissing(value) ? [] : `${name} ${value}`,
  );
  const when = met.length ? ` with ${met.join(', ')}` : '';
  const does =
    action === 'ALERT'
      ? `alert worker ${orDash(action_params.operator_id)}`
      : `tag ${orDash(action_params.tag)}`;
  const lately = runs.map(({ outcome }) => outcome.toLowerCase()).join(', ') || 'none';
  return `When a support case opens${when}: ${does}. Last runs: ${lately}.`;
}
