import { useQuery } from '@tanstack/react-query';
import { Card, InlineAlert, Stack, Tabs, ThemedText } from '@vemora/ui';
import { useInSight } from '../../../desk-kit/layout/inSight';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { RecruitmentRead } from '../common/RecruitmentRead';
import type { ApplicationLinks } from '../common/tabProps';
import { useChosenTab } from '../common/useChosenTab';
import { recruitmentApprovals } from '../queries';
import { ApprovalCard } from './ApprovalCard';

const TABS = [
  {
    key: 'waiting',
    label: 'Waiting for a decision',
    empty: 'Nothing is waiting for a decision.',
  },
  { key: 'decided', label: 'Decided', empty: 'No decisions yet.' },
] as const satisfies readonly { key: string; label: string; empty: string }[];

/** The hires that HR recommended to the CEO. */
export function Approvals({ linkTo }: ApplicationLinks) {
  const [which, setWhich] = useChosenTab('status', TABS);
  // Whoever comes back from an application finds what has changed meanwhile.
  const read = useQuery({ ...recruitmentApprovals(), enabled: useInSight() });
  return (
    <Stack gap={4}>
      <InlineAlert title="The final hiring decision">
        HR recommends a hire and prepares the offer. Only the CEO approves it. Until then no offer
        can be sent and nobody can be marked as hired.
      </InlineAlert>
      <RecruitmentRead of={read} what="hiring approvals">
        {(queue) => (
          <Stack gap={4}>
            {!queue.canDecide && (
              <InlineAlert>You can follow these decisions. Only the CEO can make them.</InlineAlert>
            )}
            <Tabs
              variant="pill"
              accessibilityLabel="Approvals"
              tabs={TABS.map(({ key, label }) => ({ key, label, count: queue[key].length }))}
              active={which}
              onChange={setWhich}
            />
            <RecordList of={queue[which]} rowKey="recommendationId">
              {(row) => (
                <ApprovalCard
                  r={row}
                  linkTo={linkTo}
                  action={which === 'waiting' && queue.canDecide ? 'Review and decide' : 'Open'}
                />
              )}
            </RecordList>
            {queue[which].length === 0 && (
              <Card>
                <ThemedText tone="muted">{TABS.find(({ key }) => key === which)?.empty}</ThemedText>
              </Card>
            )}
          </Stack>
        )}
      </RecruitmentRead>
    </Stack>
  );
}
