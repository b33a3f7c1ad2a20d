import { hashKey, useQuery } from '@tanstack/react-query';
import { EmptyState, Screen, Select, TextInput } from '@vemora/ui';
import type { C2cSettingsRecord } from '../../api/personalSales/personalSalesSetup';
import { tooShort } from '../../desk-kit/form/kinds';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { isSettled } from '../../desk-kit/read/isSettled';
import { useQueue } from '../../desk-kit/read/useQueue';
import { asSeen } from '../../desk-kit/write/asSeen';
import { useRuleForm } from './fees/useRuleForm';
import { salesView } from './queries';
import { ReadState } from './ReadState';
import { useRouteCheck } from './rates/useRouteCheck';
import { OpenRecord } from './records/OpenRecord';
import { RecordFinder } from './records/RecordFinder';
import { type AnyRecord, isRecordView, recordId } from './records/recordViews';
import { useFoundRecords } from './records/useFoundRecords';
import { SALES_VIEWS, salesViewOf } from './salesViews';
import { SetupView } from './setup/SetupView';
import { LocalTransfers } from './transfers/LocalTransfers';
import { UncollectedFilters } from './uncollected/UncollectedFilters';
import { uncollectedFilters } from './uncollected/uncollectedWords';
import { LEAST_REASON, SalesWorkContext, useSalesWorkAt } from './work/salesWork';

/** Sales of second-hand goods between customers: what staff decide, and how the channel is set up. */
export function PersonalSales() {
  const queue = useQueue(usePlace('PersonalSales'), { record: 'recordId', least: 1 });
  const view = salesViewOf(queue.params.view);
  const isTransfers = view === 'LOCAL_TRANSFERS';
  const main = salesView(view, uncollectedFilters(queue.params));
  const read = useQuery(main);
  const found = useFoundRecords(view, read.data, queue.selected);
  const here = `${view} ${queue.selected ?? ''}`;
  const work = useSalesWorkAt(
    { id: here, name: found.name },
    isTransfers || isSettled(read),
    isRecordView(view)
      ? asSeen(main, (list) =>
          (list as AnyRecord[]).find((record) => recordId(view, record) === queue.selected),
        )
      : undefined,
  );
  // Both outlive a look at another view.
  const rule = useRuleForm();
  const routeCheck = useRouteCheck();
  const { label } = SALES_VIEWS.find(({ value }) => value === view) ?? SALES_VIEWS[0];
  usePageTitle({ record: found.name, tab: label });

  const rows = view === 'CATEGORIES' ? (read.data as C2cSettingsRecord)?.categories : read.data;
  const isEmpty = read.isSuccess && Array.isArray(rows) && rows.length === 0;
  const isTyping = queue.search.text !== (queue.params.q ?? '');
  return (
    <Screen title="Personal sales (C2C)" testID="ops-c2c">
      <SalesWorkContext value={work}>
        <Select
          label="View"
          options={SALES_VIEWS}
          value={view}
          onValueChange={(next) => {
            if (next === view) return;
            work.write.clear();
            queue.filter({ view: next });
          }}
        />
        {/* In one place: the first letter closes the open case, and the next ones need their field. */}
        {view === 'UNCOLLECTED' && <UncollectedFilters queue={queue} />}
        {isRecordView(view) && !queue.selected && (
          <TextInput label="Find in this list" {...found.search} />
        )}
        {isRecordView(view) && (
          <RecordFinder
            // Who looks for others stays at the filters, not where the last list was left.
            key={hashKey([main.queryKey, isTyping])}
            of={found}
            queue={queue}
            read={read}
          />
        )}
        {(!isRecordView(view) || found.open) && (
          <TextInput
            label="Reason for this decision"
            {...work.reasonField}
            error={tooShort(work.reason, LEAST_REASON)}
          />
        )}
        {!isTransfers && <ReadState of={read} title={`Couldn't load "${label}"`} />}
        {isEmpty && <EmptyState compact icon="tag" title="Nothing here right now." />}
        {isRecordView(view) && found.open ? (
          <OpenRecord key={here} view={view} of={found.open} hidden={read.isFetching} />
        ) : null}
        {/* Below the buttons of an open record. Transfers change their list with a decision. */}
        <Outcome of={work.write} about={isTransfers ? undefined : here} tone="success" />
        {isTransfers && <LocalTransfers />}
        {!isRecordView(view) && !isTransfers && (
          <SetupView
            key={view}
            view={view}
            answer={read.isError ? undefined : read.data}
            rule={rule}
            routeCheck={routeCheck}
          />
        )}
      </SalesWorkContext>
    </Screen>
  );
}
