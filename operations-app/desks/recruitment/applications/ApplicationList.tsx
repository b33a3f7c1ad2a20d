import { useQuery } from '@tanstack/react-query';
import {
  Button,
  EmptyState,
  Grid,
  InlineAlert,
  SearchField,
  Select,
  Stack,
  Table,
  Tabs,
  TextInput,
  ThemedText,
} from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { Pager } from '../../../desk-kit/read/Pager';
import { rowsRead } from '../../../desk-kit/read/tabCounts';
import { countOf } from '../../../desk-kit/words';
import { Denied } from '../common/Denied';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { ToggleButton } from '../common/ToggleButton';
import type { RecordTabProps } from '../common/tabProps';
import { recruitmentApplications } from '../queries';
import { COLUMNS, NARROW } from './applicationColumns';
import { askedFor, type ListFilters, STAGES } from './applicationFilters';

interface Props extends Pick<RecordTabProps, 'linkTo'> {
  /** It isn't read under an open application. */
  shown: boolean;
  filters: ListFilters;
  onFilter: (filters: ListFilters) => void;
}

const WHAT = 'applications';

export function ApplicationList({ shown, filters, onFilter, linkTo }: Props) {
  const read = useQuery({ ...recruitmentApplications(askedFor(filters)), enabled: shown });
  const narrow = (changes: Partial<ListFilters>) => onFilter({ ...filters, page: 0, ...changes });
  const open = {
    key: 'open',
    header: '',
    grow: NARROW,
    render: (row: { applicationId: string; candidateName: string; reference: string }) => (
      <Button
        size="sm"
        variant="secondary"
        accessibilityLabel={`Open the application of ${row.candidateName}, reference ${row.reference}`}
        {...linkTo(row.applicationId)}
      >
        Open
      </Button>
    ),
  };
  if (read.isError) {
    return <Denied of={read} what={WHAT} />;
  }
  const { vacancies = [], departments = [] } = read.data?.filters ?? {};
  return (
    <Stack gap={4}>
      {read.data?.seesAll === false && (
        <InlineAlert>
          You see the applications you are named on. Seeing every candidate needs its own
          permission.
        </InlineAlert>
      )}
      <Tabs
        variant="pill"
        accessibilityLabel="Stage"
        tabs={STAGES}
        active={filters.stage}
        onChange={(stage) => narrow({ stage })}
      />
      <SearchField
        label="Search by name, email or reference"
        value={filters.search}
        onChangeText={(search) => narrow({ search })}
      />
      <Grid minColumnWidth={210}>
        {vacancies.length > 0 && (
          <Select
            label="Vacancy"
            value={filters.vacancyId}
            options={[
              { value: '', label: 'All vacancies' },
              ...vacancies.map(({ vacancyId, title }) => ({ value: vacancyId, label: title })),
            ]}
            onValueChange={(vacancyId) => narrow({ vacancyId })}
          />
        )}
        {departments.length > 1 && (
          <Select
            label="Department"
            value={filters.department}
            options={[
              { value: '', label: 'All departments' },
              ...departments.map((name) => ({ value: name, label: name })),
            ]}
            onValueChange={(department) => narrow({ department })}
          />
        )}
        <TextInput
          label="Received since (YYYY-MM-DD)"
          value={filters.since}
          onChangeText={(since) => narrow({ since })}
        />
        <View style={styles.besideFields}>
          <ToggleButton
            on={filters.mine}
            words={{ on: 'Assigned to me', off: 'Everyone' }}
            onToggle={() => narrow({ mine: !filters.mine })}
          />
        </View>
      </Grid>
      <RecruitmentRead of={rowsRead(read)} what={WHAT}>
        {({ applications, total, pageSize }) => (
          <Stack gap={3}>
            {applications.length > 0 ? (
              <>
                <ThemedText variant="bodySmall" tone="muted" aria-live="polite">
                  {countOf(total, 'application')}
                </ThemedText>
                <Table
                  columns={[...COLUMNS, open]}
                  rows={applications}
                  rowKey={({ applicationId }) => applicationId}
                  cardBelow={900}
                />
              </>
            ) : (
              <EmptyState
                icon="inbox"
                title="No applications match."
                description="Change the stage or the filters."
              />
            )}
            <Pager
              of={{
                page: filters.page + 1,
                goTo: (page) => narrow({ page: page - 1 }),
              }}
              total={total}
              pageSize={pageSize}
              stepsBack
              hides="on a single page"
            />
          </Stack>
        )}
      </RecruitmentRead>
    </Stack>
  );
}

const styles = StyleSheet.create({
  // On one line with the fields, which have their labels above them.
  besideFields: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'flex-start' },
});
