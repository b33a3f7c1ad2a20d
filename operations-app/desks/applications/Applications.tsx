import { useQueryClient } from '@tanstack/react-query';
import {
  Button,
  ChoiceButtons,
  LoadingSkeleton,
  Row,
  Screen,
  SearchField,
  Select,
  Stack,
  ThemedText,
  useBreakpoint,
} from '@vemora/ui';
import type { ListedApplication } from '../../api/applications/applications';
import { BulkBar, type BulkDecisionAction } from '../../desk-kit/bulk/BulkBar';
import { OneLine } from '../../desk-kit/layout/OneLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { asSeen } from '../../desk-kit/write/asSeen';
import { refreshFamilies } from '../../desk-kit/write/refreshFamilies';
import { ApplicationEntry } from './ApplicationEntry';
import {
  APPLICATION_GROUPS,
  APPLICATION_STATUS_FILTERS,
  applicationMatches,
  BUSINESS_FOCUSES,
  isReviewable,
} from './applicationWords';
import { applications } from './queries';
import { useSelectionIn } from './useSelectionIn';

const ASK_FOR_MORE: BulkDecisionAction = {
  key: 'info',
  label: 'Ask for more information',
  serverAction: 'REQUEST_INFO',
  inputKey: 'ask',
};

/** The option that an address names, else the first. */
const chosen = <Options extends readonly [{ value: string }, ...{ value: string }[]]>(
  options: Options,
  value: string | undefined,
): Options[number] => options.find((option) => option.value === value) ?? options[0];

const Choices: typeof ChoiceButtons = (choices) =>
  useBreakpoint() === 'compact' ? (
    <OneLine>
      <ChoiceButtons {...choices} oneLine="scrolls" />
    </OneLine>
  ) : (
    <ChoiceButtons {...choices} />
  );

/** Who applies to sell, deliver or keep parcels, and the decision on each. */
export function Applications() {
  const queue = useQueue(usePlace('Applications'), { record: 'applicationId', least: 0 });
  const { params, search, filter, selected, close } = queue;
  const group = chosen(APPLICATION_GROUPS, params.kind);
  const status = chosen(APPLICATION_STATUS_FILTERS, params.status);
  const focus = chosen(BUSINESS_FOCUSES, params.focus);
  const list = useRead(applications(status.value, group.value));
  const selection = useSelectionIn(
    [group.value, status.value, focus.value, search.text].join('\n'),
  );
  const queries = useQueryClient();

  const visibleOf = (rows: readonly ListedApplication[]) =>
    rows.filter(
      (row) =>
        applicationMatches(row, group.value, search.text) &&
        focus.holds(row.application_data ?? {}),
    );
  const visible = visibleOf(list.data ?? []);
  usePageTitle({
    record: visible.find(({ lead_id }) => lead_id === selected)?.name,
    tab: group.value === 'all' ? undefined : group.label,
  });

  const refresh = () => {
    selection.clear();
    close();
    list.refetch();
  };

  return (
    <Screen
      title={group.title}
      subtitle="Choose an application to review. Phone numbers are hidden for privacy."
      actions={
        <Row gap={2}>
          <Select
            label="Show"
            options={APPLICATION_STATUS_FILTERS}
            value={status.value}
            onValueChange={(next) => filter({ status: next === 'OPEN' ? undefined : next })}
            style={{ width: 172 }}
          />
          <Button
            variant="secondary"
            size="sm"
            icon="refresh"
            disabled={list.isFetching}
            onPress={refresh}
            style={{ alignSelf: 'flex-end' }}
          >
            Refresh applications
          </Button>
        </Row>
      }
    >
      <Stack gap={3}>
        <Choices
          label="Kind of application"
          options={APPLICATION_GROUPS}
          value={group.value}
          onValueChange={(next) =>
            filter({ kind: next === 'all' ? undefined : next, focus: undefined })
          }
        />
        <Stack gap={1}>
          <SearchField
            label="Find by name in this list"
            value={search.text}
            onChangeText={search.change}
            onSubmit={search.submit}
          />
          <ThemedText variant="caption" tone="muted">
            Search covers the loaded applications, not the entire registry. Up to 500 applications
            can be returned.
          </ThemedText>
        </Stack>
        {(group.value === 'all' || group.value === 'merchants') && (
          <Choices
            label="Kind of business"
            options={BUSINESS_FOCUSES}
            value={focus.value}
            onValueChange={(next) => filter({ focus: next || undefined })}
          />
        )}
      </Stack>
      <BulkBar
        queue="applications"
        among={list.isError ? [] : visible.filter(isReviewable).map(({ lead_id }) => lead_id)}
        selection={selection}
        actions={[ASK_FOR_MORE]}
        restsOn={asSeen(applications(status.value, group.value), (rows, ids) =>
          rows
            .filter(({ lead_id }) => ids.includes(lead_id))
            .map(({ lead_id, version, application_status }) => [
              lead_id,
              version,
              application_status,
            ]),
        )}
        // Also the details of the open one, or they would look like a colleague's change.
        onDone={() => refreshFamilies(queries, ['applications'])}
      />
      <DeskRead
        of={list}
        errorTitle="Couldn't load applications"
        skeleton={<LoadingSkeleton shape="cards" rows={3} label="Loading applications" />}
      >
        {(rows) => (
          <RecordList
            of={visibleOf(rows)}
            rowKey="lead_id"
            nameOf={({ name }) => name}
            empty={{ icon: 'clipboard', title: focus.none }}
          >
            {(row) => (
              <ApplicationEntry
                of={row}
                linkOf={queue.row}
                onClose={close}
                ticked={selection.has(row.lead_id)}
                onTick={selection.toggle}
              />
            )}
          </RecordList>
        )}
      </DeskRead>
    </Screen>
  );
}
