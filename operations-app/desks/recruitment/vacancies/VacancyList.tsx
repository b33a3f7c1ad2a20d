import type { UseQueryResult } from '@tanstack/react-query';
import {
  Button,
  EmptyState,
  InlineAlert,
  Row,
  SearchField,
  Stack,
  type TabItem,
  Tabs,
} from '@vemora/ui';
import { useState } from 'react';
import type {
  RecruitmentVacancyList,
  RecruitmentVacancySummary,
  VacancyStatus,
} from '../../../api/recruitment/recruitmentRecords';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { rowsRead } from '../../../desk-kit/read/tabCounts';
import type { SearchText } from '../../../desk-kit/read/useSearchText';
import { countOf, joined } from '../../../desk-kit/words';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { VACANCY_STATUS } from '../common/recruitmentWords';
import { ShareCareersPage } from '../common/ShareCareersPage';
import type { RecordTabProps } from '../common/tabProps';
import { when } from '../common/ugandaTime';
import { VacancyBadge } from '../common/VacancyBadge';
import { ShareButton } from './ShareButton';

interface Props extends Pick<RecordTabProps, 'linkTo'> {
  of: UseQueryResult<RecruitmentVacancyList>;
  status: string;
  onStatus: (status: string) => void;
  search: SearchText;
  /** Begins a new draft. */
  onWrite: () => void;
}

const tabsOf = ({ isError, data }: Props['of']): TabItem[] => [
  { key: '', label: 'All current' },
  ...Object.entries(VACANCY_STATUS).map(([key, { label }]) => ({
    key,
    label,
    count: isError ? undefined : (data?.counts?.[key as VacancyStatus] ?? 0),
  })),
];

export function VacancyList({ of, status, onStatus, search, onWrite, linkTo }: Props) {
  const [sharing, setSharing] = useState(false);
  const answer = of.isError ? undefined : of.data;
  return (
    <Stack gap={4}>
      {answer && (
        <Row wrap gap={2}>
          {answer.can.create && (
            <Button icon="plus" onPress={onWrite}>
              New vacancy
            </Button>
          )}
          <Button variant="secondary" onPress={() => setSharing(!sharing)}>
            Share Careers page
          </Button>
        </Row>
      )}
      {answer && sharing && <ShareCareersPage {...answer.careers} />}
      {answer?.privacyNoticePublished === false && (
        <InlineAlert tone="warning" title="No vacancy can be published yet.">
          The recruitment privacy notice has not been published. Candidates must be able to read it
          before they apply. It is written and published on the Careers page tab.
        </InlineAlert>
      )}
      <SearchField
        label="Search vacancies"
        value={search.text}
        onChangeText={search.change}
        onSubmit={search.submit}
      />
      <Tabs
        variant="pill"
        accessibilityLabel="Vacancy status"
        tabs={tabsOf(of)}
        active={status}
        onChange={onStatus}
      />
      <RecruitmentRead of={rowsRead(of)} what="vacancies">
        {({ vacancies, can, options }) =>
          vacancies.length > 0 ? (
            <RecordList of={vacancies} rowKey="vacancyId">
              {(vacancy) => (
                <VacancyRow
                  of={vacancy}
                  employmentType={options.employmentTypes[vacancy.employmentType ?? '']}
                  linkTo={linkTo}
                />
              )}
            </RecordList>
          ) : (
            <>
              <EmptyState
                icon="clipboard"
                title="No vacancies here."
                description={can.create ? 'Create a vacancy to start recruiting.' : undefined}
              />
              {!can.create && (
                <EmptyState compact title="You can read vacancies here when there are some." />
              )}
            </>
          )
        }
      </RecruitmentRead>
    </Stack>
  );
}

interface RowProps extends Pick<RecordTabProps, 'linkTo'> {
  of: RecruitmentVacancySummary;
  employmentType?: string;
}

function VacancyRow({ of, employmentType, linkTo }: RowProps) {
  const title = of.title || 'Untitled vacancy';
  return (
    <ListEntry>
      <RecordLine
        title={title}
        mark={<VacancyBadge status={of.status} />}
        lines={[
          joined(of.department, of.location, employmentType) || 'No details yet',
          joined(
            countOf(of.applicationCount, 'application'),
            of.closesAt && `closes ${when(of.closesAt)}`,
          ),
        ]}
        actions={
          <>
            <Button
              variant="secondary"
              size="sm"
              accessibilityLabel={`Open ${title}`}
              {...linkTo(of.vacancyId)}
            >
              Open
            </Button>
            {of.share.public && of.share.url && <ShareButton url={of.share.url} />}
          </>
        }
      />
    </ListEntry>
  );
}
