import { Button, Section, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../../api/request';
import {
  decideSecureLocation,
  type SecureLocationRule,
  saveSecureLocationRule,
} from '../../../api/safetyTools/governance';
import { ActionsBeside } from '../../../desk-kit/layout/ActionsBeside';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { type Sending, useWrite } from '../../../desk-kit/write/useWrite';
import { pendingLocations, secureLocationRules } from './queries';

const yesOrNo = (value: boolean) => (value ? 'yes' : 'no');

const ruleWords = (rule: SecureLocationRule): string =>
  joined(
    rule.type,
    rule.enabled ? 'offered' : 'off',
    rule.verification,
    `named person ${yesOrNo(rule.requires_named_recipient)}`,
    `approval ${yesOrNo(rule.requires_ops_approval)}`,
    rule.max_order_value != null && `max UGX ${rule.max_order_value}`,
  );

const ENDS = {
  done: 'Saved.',
  refresh: [secureLocationRules.queryKey, pendingLocations.queryKey],
  // A refusal often means that the record has moved on.
  refreshAlways: true,
};

interface Decision {
  id: string;
  approve: boolean;
}

const seenRule = asSeen(secureLocationRules, (rules, { type }: SecureLocationRule) =>
  rules.find((one) => one.type === type),
);
const seenLocation = asSeen(pendingLocations, (locations, { id }: Decision) =>
  locations.find(({ location_id }) => location_id === id),
);

export function SecureLocations() {
  const turn = useWrite({
    ...ENDS,
    // A switch writes the whole rule back, which must not bring an older one with it.
    restsOn: seenRule,
    send: (rule: SecureLocationRule, { still }: Sending<StillSo>) =>
      saveSecureLocationRule({ ...rule, enabled: !rule.enabled }, still),
  });
  const decide = useWrite({
    ...ENDS,
    restsOn: seenLocation,
    send: ({ id, approve }: Decision, { still }: Sending<StillSo>) =>
      decideSecureLocation(id, approve, still),
  });
  const busy = turn.busy || decide.busy;
  return (
    <>
      <Outcome of={[turn, decide]} />
      <DeskRead
        of={useRead(secureLocationRules)}
        errorTitle="Could not load the rules for secure locations."
      >
        {(rules) => (
          <RecordList of={rules} rowKey="type" empty="No rules for secure locations.">
            {(rule) => (
              <ListEntry>
                <ActionsBeside
                  actions={
                    <Button
                      variant="secondary"
                      size="sm"
                      disabled={busy}
                      onPress={() => turn.run(rule)}
                    >
                      {rule.enabled ? 'Switch off' : 'Switch on'}
                    </Button>
                  }
                >
                  <ThemedText variant="bodySmall" selectable>
                    {ruleWords(rule)}
                  </ThemedText>
                </ActionsBeside>
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
      <Section title="Waiting for approval">
        <DeskRead
          of={useRead(pendingLocations)}
          errorTitle="Could not load the locations that wait for approval."
          compact
        >
          {(locations) => (
            <RecordList of={locations} rowKey="location_id">
              {({ location_id: id, type, name, address_reference, authorized_person }) => (
                <ListEntry>
                  <ActionsBeside
                    actions={Object.entries({ Approve: true, Reject: false }).map(
                      ([label, approve]) => (
                        <Button
                          key={label}
                          variant="secondary"
                          size="sm"
                          disabled={busy}
                          onPress={() => decide.run({ id, approve })}
                        >
                          {label}
                        </Button>
                      ),
                    )}
                  >
                    <ThemedText variant="bodySmall" selectable>
                      {joined(
                        type,
                        name,
                        address_reference,
                        `receiver ${authorized_person || '—'}`,
                      )}
                    </ThemedText>
                  </ActionsBeside>
                </ListEntry>
              )}
            </RecordList>
          )}
        </DeskRead>
      </Section>
    </>
  );
}
