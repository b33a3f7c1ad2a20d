import { EmptyState, formatDateTime, LoadingSkeleton, Screen, ThemedText } from '@vemora/ui';
import { Figures } from '../../desk-kit/layout/Figures';
import { QueueFilters } from '../../desk-kit/layout/QueueFilters';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Unfold } from '../../desk-kit/layout/Unfold';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { Pager } from '../../desk-kit/read/Pager';
import { useLast } from '../../desk-kit/read/useLast';
import { useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { riskDesk } from './queries';
import { RiskRow } from './queue/RiskRow';
import { MORE_CHOICES, RISK_DESK_TABS, riskFigures, riskFilters } from './queue/riskViews';

const ERROR_TITLE = "Couldn't load the risk desk";
const REFUSALS = { 403: 'Risk needs the Risk module.' };

const SEARCH_WORDS = {
  tabs: 'Cases',
  search: 'Search risk cases',
  placeholder: 'Search case, subject id or evidence',
};

/** What the service has noticed about customers, merchants and delivery partners. */
export function RiskDesk() {
  const queue = useQueue(usePlace('RiskDesk'));
  const filters = riskFilters(queue.params);
  const read = useRead(riskDesk({ ...filters, page: queue.page }));
  // They speak of the whole desk, so another tab's first reading needn't take them away.
  const last = useLast(read.data);
  return (
    <Screen
      title="Safety checks"
      subtitle="A signal is something to investigate, not a finding. Nothing here restricts accounts or moves money."
    >
      <Unfold words={{ show: 'Show summary', hide: 'Hide summary' }}>
        {last?.metrics && !read.isError && <Figures of={riskFigures(last.metrics)} />}
      </Unfold>
      <QueueFilters
        queue={queue}
        values={filters}
        tabs={RISK_DESK_TABS}
        counts={last?.tabs}
        words={SEARCH_WORDS}
        choices={MORE_CHOICES}
      />
      <DeskRead
        of={read}
        refusals={REFUSALS}
        errorTitle={ERROR_TITLE}
        staleTitle={ERROR_TITLE}
        skeleton={<LoadingSkeleton rows={6} label="Loading risk cases" />}
      >
        {({ rows, total, page_size, generated_at }) => (
          <>
            <ThemedText variant="bodySmall" tone="muted">
              {`${total} cases · updated ${formatDateTime(generated_at)}`}
            </ThemedText>
            {rows.length === 0 && <EmptyState compact icon="flag" title="No risk cases here." />}
            {rows.length > 0 && !read.isError && (
              <RecordList of={rows} rowKey="flag_id">
                {(signal) => <RiskRow of={signal} />}
              </RecordList>
            )}
            <Pager
              of={queue}
              total={total}
              pageSize={page_size}
              stepsBack
              hides="on a single page"
            />
          </>
        )}
      </DeskRead>
    </Screen>
  );
}
