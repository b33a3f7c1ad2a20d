import { Card, Row, Section, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { StillSo } from '../../../api/request';
import {
  addHandlingRule,
  endHandlingRule,
  type HandlingRule,
} from '../../../api/shipping/handlingRules';
import { recordId } from '../../../desk-kit/form/kinds';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { EndLink } from '../../pricing/shared/EndLink';
import { handlingRules } from '../queries';
import { HandlingRuleForm, NEW_RULE } from './HandlingRuleForm';

const ABOUT =
  'None apply until you add them. A pair rule keeps two kinds of item apart (own package or own vehicle); a vehicle rule needs equipment or excludes a vehicle type.';

function ruleWords(rule: HandlingRule): string {
  const { flag, other_flag, required_capability, blocked_vehicle_classes: blocked } = rule;
  const asks = other_flag
    ? ` + ${other_flag}: ${lowerCode(rule.separation)}`
    : [
        required_capability && `: needs ${required_capability}`,
        blocked.length > 0 && `: not by ${blocked.join(', ')}`,
      ]
        .filter(Boolean)
        .join('');
  return `${joined(flag + asks, rule.reason)}${rule.ended_at ? ' (ended)' : ''}`;
}

/** What must not travel together, and what only some vehicles may carry. */
export function HandlingRulesCard() {
  const rules = useRead(handlingRules);
  const rule = useForm(NEW_RULE, { kinds: { cityId: recordId }, once: ['reason'] });
  // One that waits for the City Manager isn't listed yet.
  const add = useWrite({
    form: rule,
    send: () => addHandlingRule(rule.values),
    done: savedOrSubmitted(),
    refresh: ['handling-rules'],
  });
  const end = useWrite({
    // The new rule is only asked for its city, and stays.
    form: undefined,
    done: savedOrSubmitted({ saved: 'The rule has ended.' }),
    of: (ended: HandlingRule) => ({ id: ended.rule_id, name: ruleWords(ended) }),
    restsOn: asSeen(handlingRules, ({ rules: all }, ended: HandlingRule) =>
      all.find(({ rule_id }) => rule_id === ended.rule_id),
    ),
    send: ({ rule_id }: HandlingRule, { still }: Sending<StillSo>) =>
      endHandlingRule(rule_id, rule.values.cityId, still),
    refresh: ['handling-rules'],
    // A refusal mostly means that a colleague was faster.
    refreshAlways: true,
  });
  const busy = add.busy || end.busy;
  return (
    <Card>
      <Section title="Handling rules" description={ABOUT}>
        <DeskRead of={rules} compact errorTitle="Could not load the handling rules.">
          {({ rules: all }) => (
            <Stack gap={2}>
              <RecordList plain of={all} rowKey="rule_id">
                {(one) => (
                  <>
                    <Row gap={2} align="flex-start">
                      <ThemedText tone={one.ended_at ? 'muted' : 'default'} style={styles.words}>
                        {ruleWords(one)}
                      </ThemedText>
                      {!one.ended_at && <EndLink disabled={busy} onPress={() => end.run(one)} />}
                    </Row>
                    <Outcome of={end} about={one.rule_id} />
                  </>
                )}
              </RecordList>
            </Stack>
          )}
        </DeskRead>
        <HandlingRuleForm of={rule} add={{ ...add, busy }} />
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({ words: { flexShrink: 1, minWidth: 0 } });
