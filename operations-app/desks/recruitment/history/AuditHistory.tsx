import { useQuery } from '@tanstack/react-query';
import { Card, Select, Stack } from '@vemora/ui';
import { knownChoice } from '../../../desk-kit/read/knownChoice';
import { PageButtons } from '../../../desk-kit/read/PageButtons';
import { Denied } from '../common/Denied';
import { History } from '../common/History';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { useRecruitmentList } from '../common/useRecruitmentList';
import { recruitmentAudit } from '../queries';

const KINDS = [
  { value: '', label: 'Everything' },
  { value: 'APPLICATION', label: 'Applications and decisions' },
  { value: 'VACANCY', label: 'Vacancies' },
  { value: 'CONTENT', label: 'Careers page' },
  { value: 'ACCESS', label: 'Access' },
  { value: 'SETTINGS', label: 'Settings' },
];

/** How many events a full page has. */
const PAGE_SIZE = 100;
const WHAT = 'the recruitment history';

/** Everything that was done in recruitment, the newest first. */
export function AuditHistory() {
  const { params, page, goTo, filter } = useRecruitmentList();
  const kind = knownChoice(KINDS, params.status) ?? '';
  const read = useQuery(recruitmentAudit(kind, page - 1));
  if (read.isError) {
    return <Denied of={read} what={WHAT} />;
  }
  return (
    <Stack gap={4}>
      <Select
        label="Show"
        options={KINDS}
        value={kind}
        onValueChange={(next) => filter({ status: next || undefined })}
      />
      <RecruitmentRead
        of={read}
        what={WHAT}
        isEmpty={({ events }) => events.length === 0}
        empty={{
          icon: 'history',
          title: 'Nothing recorded.',
          // A full page may have been the last one.
          action: page > 1 ? { label: 'Newer', onPress: () => goTo(page - 1) } : undefined,
        }}
      >
        {({ events }) => (
          <Stack gap={3}>
            <Card>
              <History entries={events} />
            </Card>
            <PageButtons
              onPrevious={page > 1 ? () => goTo(page - 1) : undefined}
              onNext={events.length < PAGE_SIZE ? undefined : () => goTo(page + 1)}
              words={{ previous: 'Newer', next: 'Older' }}
            />
          </Stack>
        )}
      </RecruitmentRead>
    </Stack>
  );
}
