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
import { day } from '../../../desk-kit/form/kinds';
import { Pager } from '../../../desk-kit/read/Pager';
import { rowsRead } from '../../../desk-kit/read/tabCounts';
import { countOf } from '../../../desk-kit/words';
import { Denied } from '../common/Denied';
import { RecruitmentRead } from '../common/RecruitmentRead';
import { ToggleButton } from '../common/ToggleButton';
import type { RecordTabProps } from '../common/tabProps';
import { useRecruitmentList } from '../common/useRecruitmentList';
import { recruitmentApplications } from '../queries';
import { COLUMNS, NARROW } from './applicationColumns';
import { askedFor, STAGES } from './applicationFilters';

interface Props extends Pick<RecordTabProps, 'linkTo'> {
  /** It isn't read under an open application. */
  shown: boolean;
}

const WHAT = 'applications';

export function ApplicationList({ shown, linkTo }: Props) {
  const list = useRecruitmentList();
  const { params, search, filter } = list;
  const asked = askedFor(params, list.page);
  const read = useQuery({ ...recruitmentApplications(asked), enabled: shown });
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
        active={asked.status ?? ''}
        onChange={(status) => filter({ status: status || undefined })}
      />
      <SearchField
        label="Search by name, email or reference"
        value={search.text}
        onChangeText={search.change}
        onSubmit={search.submit}
      />
      <Grid minColumnWidth={210}>
        {vacancies.length > 0 && (
          <Select
            label="Vacancy"
            value={asked.vacancyId}
            options={[
              { value: '', label: 'All vacancies' },
              ...vacancies.map(({ vacancyId, title }) => ({ value: vacancyId, label: title })),
            ]}
            onValueChange={(vacancyId) => filter({ vacancyId: vacancyId || undefined })}
          />
        )}
        {departments.length > 1 && (
          <Select
            label="Department"
            value={asked.department}
            options={[
              { value: '', label: 'All departments' },
              ...departments.map((name) => ({ value: name, label: name })),
            ]}
            onValueChange={(department) => filter({ department: department || undefined })}
          />
        )}
        <TextInput
          label="Received since (YYYY-MM-DD)"
          value={params.since ?? ''}
          onChangeText={(since) => filter({ since: since || undefined })}
          error={params.since?.trim() && !asked.from ? day.says : undefined}
        />
        <View style={styles.besideFields}>
          <ToggleButton
            on={!!asked.mine}
            words={{ on: 'Assigned to me', off: 'Everyone' }}
            onToggle={() => filter({ mine: asked.mine ? undefined : '1' })}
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
            <Pager of={list} total={total} pageSize={pageSize} stepsBack hides="on a single page" />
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
