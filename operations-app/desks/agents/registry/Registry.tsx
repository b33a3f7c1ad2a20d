import { Select, Stack } from '@vemora/ui';
import { useState } from 'react';
import type { AgentKind } from '../../../api/agents/agentAdmission';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { AgentList } from '../AgentList';
import { agentLabel } from '../agentRules';
import { agentAccounts } from '../queries';
import { useAgentPage } from '../useAgentPage';
import { RegistryDetails } from './RegistryDetails';

const STATUSES = [
  { value: 'ALL', label: 'All accounts' },
  ...['ACTIVE', 'SUSPENDED', 'REVOKED'].map((value) => ({ value, label: agentLabel(value) })),
];

const WORDS = {
  checking: 'Checking accounts…',
  failed: 'Could not load accounts.',
  back: 'Back to accounts',
  none: 'No accounts match this status.',
};

interface Props {
  kind: AgentKind;
  operatorId: string;
}

/** The Agents or Master Agents that were admitted. */
export function Registry({ kind, operatorId }: Props) {
  const [status, setStatus] = useState('ALL');
  const page = useAgentPage();
  const read = useRead(agentAccounts(operatorId, kind, status, page.after));
  const choose = (next: string) => {
    setStatus(next);
    page.goTo('');
  };
  return (
    <Stack gap={3}>
      <Select label="Account status" options={STATUSES} value={status} onValueChange={choose} />
      <AgentList
        of={read}
        page={page}
        words={WORDS}
        row={({ name, status: state, wards }) => ({
          title: name,
          subtitle: `${agentLabel(state)} · ${wards.length} ${wards.length === 1 ? 'ward' : 'wards'}`,
          icon: 'users',
        })}
        texts={({ name, business, wards }) => [
          name,
          business?.legal_name,
          ...wards.map((ward) => ward.name),
        ]}
      >
        {(account) => (
          <RegistryDetails
            key={[
              account.id,
              account.status,
              account.business?.id,
              account.eligibleBusiness?.id,
            ].join()}
            kind={kind}
            of={account}
            settled={isSettled(read)}
            onChanged={page.close}
          />
        )}
      </AgentList>
    </Stack>
  );
}
