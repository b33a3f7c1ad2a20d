import { Grid, Select, Stack } from '@vemora/ui';
import type { AgentApplication } from '../../../api/agents/agentAdmission';
import { useForm } from '../../../desk-kit/form/useForm';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { AgentList } from '../AgentList';
import { agentKindLabel, agentLabel } from '../agentRules';
import { agentApplications } from '../queries';
import { useAgentPage } from '../useAgentPage';
import { ReviewCard } from './ReviewCard';

const TYPES = [
  { value: 'ALL', label: 'All applications' },
  { value: 'COMMERCE', label: 'Agents' },
  { value: 'MASTER', label: 'Master Agents' },
];
const STATUSES = ['SUBMITTED', 'RETURNED', 'APPROVED', 'REJECTED'].map((value) => ({
  value,
  label: agentLabel(value),
}));

const WORDS = {
  checking: 'Checking applications…',
  failed: 'Could not load applications.',
  back: 'Back to applications',
  none: 'No applications match these filters.',
};

export const applicantName = ({ workspace, details }: AgentApplication): string =>
  (workspace === 'MASTER' ? details.legalName : details.representativeName) || 'Unnamed applicant';

/** Who applied to be an Agent or a Master Agent. */
export function Admission({ operatorId }: { operatorId: string }) {
  const filters = useForm({ workspace: 'COMMERCE', status: 'SUBMITTED' });
  const page = useAgentPage();
  const { status, workspace } = filters.values;
  const read = useRead(agentApplications(operatorId, status, workspace, page.after));
  const choose = (changes: Partial<typeof filters.values>) => {
    filters.set(changes);
    page.goTo('');
  };
  return (
    <Stack gap={3}>
      <Grid minColumnWidth={220} maxColumns={2} gap={3}>
        <Select
          label="Application type"
          options={TYPES}
          value={workspace}
          onValueChange={(next) => choose({ workspace: next })}
        />
        <Select
          label="Application status"
          options={STATUSES}
          value={status}
          onValueChange={(next) => choose({ status: next })}
        />
      </Grid>
      <AgentList
        of={read}
        page={page}
        words={WORDS}
        row={(application) => ({
          title: applicantName(application),
          subtitle: joined(agentKindLabel(application.workspace), ...application.wards),
          icon: 'clipboard-check',
        })}
        texts={(application) => [
          applicantName(application),
          application.details.representativeName,
          ...application.wards,
        ]}
      >
        {(application) => (
          <ReviewCard
            key={application.id}
            of={application}
            name={applicantName(application)}
            settled={isSettled(read)}
            onDecided={page.close}
          />
        )}
      </AgentList>
    </Stack>
  );
}
