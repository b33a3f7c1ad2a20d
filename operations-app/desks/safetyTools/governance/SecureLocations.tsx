import { Section } from '@vemora/ui';
import { path } from '../../../api/request';
import type {
  PendingSecureLocation,
  SecureLocationRule,
} from '../../../api/safetyTools/governance';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { type ToolRecord, ToolRecords } from '../../../desk-kit/tools/ToolRecords';
import { always } from '../../../desk-kit/tools/tool';
import type { Tools } from '../../../desk-kit/tools/useTools';
import { joined } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { pendingLocations, secureLocationRules } from './queries';

const yesOrNo = (value: boolean) => (value ? 'yes' : 'no');

const ruleRecord = (rule: SecureLocationRule): ToolRecord => ({
  id: rule.type,
  name: rule.type,
  line: joined(
    rule.type,
    rule.enabled ? 'offered' : 'off',
    rule.verification,
    `named person ${yesOrNo(rule.requires_named_recipient)}`,
    `approval ${yesOrNo(rule.requires_ops_approval)}`,
    rule.max_order_value != null && `max UGX ${rule.max_order_value}`,
  ),
  actions: [
    {
      label: rule.enabled ? 'Switch off' : 'Switch on',
      method: 'PUT',
      path: '/operations/secure-locations/rules',
      replaces: 'its record',
      body: {
        type: always(rule.type),
        enabled: always(!rule.enabled),
        verification: always(rule.verification),
        requiresNamedRecipient: always(rule.requires_named_recipient),
        requiresOpsApproval: always(rule.requires_ops_approval),
        maxOrderValue: always(rule.max_order_value),
      },
    },
  ],
});

const pendingRecord = (location: PendingSecureLocation): ToolRecord => ({
  id: location.location_id,
  name: location.name,
  line: joined(
    location.type,
    location.name,
    location.address_reference,
    `receiver ${location.authorized_person || '—'}`,
  ),
  actions: Object.entries({ Approve: true, Reject: false }).map(([label, approve]) => ({
    label,
    path: path`/operations/secure-locations/${location.location_id}/decide`,
    known: 'same again',
    body: { approve: always(approve) },
  })),
});

export function SecureLocations({ of: tools }: { of: Tools }) {
  const rules = useRead(secureLocationRules);
  return (
    <>
      <DeskRead of={rules} errorTitle="Could not load the rules for secure locations.">
        {(list) => (
          <ToolRecords
            of={tools}
            records={list.map(ruleRecord)}
            restsOn={asSeen(secureLocationRules, (now, type: string) =>
              now.find((rule) => rule.type === type),
            )}
            none="No rules for secure locations."
          />
        )}
      </DeskRead>
      <Section title="Waiting for approval">
        <DeskRead
          of={useRead(pendingLocations)}
          errorTitle="Could not load the locations that wait for approval."
          compact
        >
          {(list) => (
            <ToolRecords
              of={tools}
              records={list.map(pendingRecord)}
              restsOn={asSeen(pendingLocations, (now, id: string) =>
                now.find((one) => one.location_id === id),
              )}
            />
          )}
        </DeskRead>
      </Section>
    </>
  );
}
