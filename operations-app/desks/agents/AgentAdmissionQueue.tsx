import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { type IconName, ListGroup, ListRow, Screen, Stack, TOKENS } from '@vemora/ui';
import type { ReactNode } from 'react';
import { useAuth } from '../../core/AuthProvider';
import { BackButton } from '../../desk-kit/layout/BackButton';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { Admission } from './admission/Admission';
import { AgentCommercialApprovals } from './approvals/AgentCommercialApprovals';
import { commercialAuthority } from './queries';
import { Registry } from './registry/Registry';

/** Admits Agents and Master Agents, and governs those who were admitted. */
export function AgentAdmissionQueue() {
  const { session } = useAuth();
  const focused = useIsFocused();
  const operatorId = session?.actorType === 'OPERATOR' ? session.operatorId : undefined;
  return (
    <Screen title="Agents" subtitle="Review applications and manage your Agent network">
      {/* Under another screen nothing stays open, so that nobody returns to an older record. */}
      {operatorId && focused && <Sections key={operatorId} operatorId={operatorId} />}
    </Screen>
  );
}

interface AgentSection {
  key: string;
  label: string;
  icon: IconName;
  content: ReactNode;
}

const sectionsFor = (operatorId: string): AgentSection[] => [
  {
    key: 'applications',
    label: 'Approve new Agents',
    icon: 'clipboard-check',
    content: <Admission operatorId={operatorId} />,
  },
  {
    key: 'agents',
    label: 'Agents',
    icon: 'users',
    content: <Registry key="COMMERCE" kind="COMMERCE" operatorId={operatorId} />,
  },
  {
    key: 'approvals',
    label: 'Commercial approvals',
    icon: 'wallet',
    content: <AgentCommercialApprovals />,
  },
  {
    key: 'master-agents',
    label: 'Master Agents',
    icon: 'store',
    content: <Registry key="MASTER" kind="MASTER" operatorId={operatorId} />,
  },
];

function Sections({ operatorId }: { operatorId: string }) {
  const { params, change, linkTo } = usePlace('Agents');
  const authority = useQuery(commercialAuthority(operatorId));
  const sections = sectionsFor(operatorId).filter(
    ({ key }) => key !== 'approvals' || authority.data?.allowed,
  );
  const chosen = sections.find(({ key }) => key === params.section);
  usePageTitle({ tab: chosen?.label });
  if (!chosen) {
    return (
      <Stack gap={3} style={{ maxWidth: TOKENS.width.reading }}>
        <ListGroup>
          {sections
            // One that is open stays, for what was typed there.
            .filter(({ key }) => key !== 'approvals' || !authority.isError)
            .map(({ key, label, icon }) => (
              <ListRow key={key} title={label} icon={icon} {...linkTo({ section: key })} />
            ))}
        </ListGroup>
        <FailedReadNotice
          of={authority}
          compact
          title="Could not check whether you may give commercial approvals."
        />
      </Stack>
    );
  }
  return (
    <Stack gap={4}>
      <BackButton onPress={() => change({ section: undefined, record: undefined })}>
        Back to Agents
      </BackButton>
      {chosen.content}
    </Stack>
  );
}
