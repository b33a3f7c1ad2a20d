import { Button, Card, InlineAlert, Section, Select, useNetworkStatus } from '@vemora/ui';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import {
  customerLabel,
  customerOptions,
  eligibleVerificationActions,
  VERIFICATION_TYPES,
} from '../customerRules';
import { customerRecords } from '../queries';
import { AccountWork } from './AccountWork';
import { changeRule, ruleKey } from './accountActions';
import { useAccountAction } from './useAccountAction';

// The rules come with any page of the records.
const rulesRead = customerRecords(
  'verifications',
  { limit: 1, offset: 0 },
  'customer-verification-policy',
);

/** What every customer must prove before doing something. */
export function VerificationRules() {
  const { online } = useNetworkStatus();
  const rules = useRead({ ...rulesRead, enabled: online });
  const work = useAccountAction({ read: rulesRead, ready: online && isSettled(rules) });
  const form = useForm({ action: '', type: '' }, { once: true });
  const { action, type } = form.values;
  return (
    <AccountWork of={work} onSaved={form.reset}>
      <DeskRead of={rules} compact skeletonRows={3}>
        {({ policy, actions }) => {
          const eligible = eligibleVerificationActions(actions);
          return (
            <>
              <InlineAlert>
                These rules apply to every customer. They are not individual account decisions.
              </InlineAlert>
              <RecordList
                of={policy}
                rowKey={(rule) => ruleKey(rule.action, rule.verification_type)}
                empty={{ icon: 'shield', title: 'No rules yet' }}
              >
                {(rule) => (
                  <ListEntry>
                    <RecordLine
                      title={customerLabel(rule.action)}
                      lines={[
                        joined(
                          customerLabel(rule.verification_type),
                          rule.enabled ? 'Required' : 'Not required',
                        ),
                      ]}
                      actions={
                        <Button
                          variant="secondary"
                          size="sm"
                          disabled={work.held || !eligible.includes(rule.action)}
                          onPress={() =>
                            work.ask(changeRule(rule.action, rule.verification_type, !rule.enabled))
                          }
                        >
                          {rule.enabled ? 'Switch off' : 'Switch on'}
                        </Button>
                      }
                    />
                  </ListEntry>
                )}
              </RecordList>
              <Card>
                <Section title="Add or change a rule">
                  <Select
                    label="Customer action"
                    options={customerOptions(eligible)}
                    {...form.choice('action')}
                  />
                  <Select
                    label="Required verification"
                    options={customerOptions(VERIFICATION_TYPES)}
                    {...form.choice('type')}
                  />
                  <Button
                    disabled={work.held || !action || !type}
                    onPress={() => work.ask(changeRule(action, type, true))}
                  >
                    Require verification
                  </Button>
                </Section>
              </Card>
            </>
          );
        }}
      </DeskRead>
    </AccountWork>
  );
}
