import { Button, Card, formatDateTime, LoadingSkeleton, Row, Screen, ThemedText } from '@vemora/ui';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { Figures } from '../../desk-kit/layout/Figures';
import { QueueFilters } from '../../desk-kit/layout/QueueFilters';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { Unfold } from '../../desk-kit/layout/Unfold';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useLast } from '../../desk-kit/read/useLast';
import { useQueue } from '../../desk-kit/read/useQueue';
import { useRead } from '../../desk-kit/read/useRead';
import { lastSix } from '../../desk-kit/words';
import { PartnerSupportChats } from './partnerChats/PartnerSupportChats';
import { supportDesk } from './queries';
import { CaseRow } from './queue/CaseRow';
import { supportFigures } from './queue/supportFigures';
import { EVERYTHING, MORE_CHOICES, SUPPORT_DESK_TABS, supportFilters } from './queue/supportViews';

const REFUSALS = {
  403: 'Support is for support agents. Ask a senior Trust reviewer for the support role.',
};

const SEARCH_WORDS = {
  tabs: 'Cases',
  search: 'Search support cases',
  placeholder: 'Search case, order or customer',
};

interface Props {
  /** Only this customer's cases. */
  customerId?: string;
}

/** Where support agents find the next customer to help. */
export function SupportDesk({ customerId }: Props) {
  const queue = useQueue(usePlace('SupportQueue'));
  const filters = supportFilters(queue.params);
  const read = useRead(supportDesk({ ...filters, customerId, page: queue.page }));
  // They speak of the whole desk, so another tab's first reading needn't take them away.
  const last = useLast(read.data);
  const wholeDesk = read.isError || customerId ? undefined : last;
  return (
    <Screen title="Support">
      {customerId ? (
        <Card>
          <ActionsBeside
            actions={
              <Button variant="secondary" size="sm" onPress={() => queue.filter(EVERYTHING)}>
                Show all customers
              </Button>
            }
          >
            <ThemedText>Support cases for the selected customer.</ThemedText>
          </ActionsBeside>
        </Card>
      ) : (
        <Row wrap gap={2} align="flex-start">
          <PartnerSupportChats />
          <Unfold words={{ show: 'Show summary', hide: 'Hide summary' }}>
            {wholeDesk && <Figures of={supportFigures(wholeDesk.metrics)} />}
          </Unfold>
        </Row>
      )}
      <QueueFilters
        queue={queue}
        values={filters}
        tabs={SUPPORT_DESK_TABS}
        counts={wholeDesk?.tabs}
        words={SEARCH_WORDS}
        choices={MORE_CHOICES}
      />
      <DeskRead
        of={read}
        refusals={REFUSALS}
        errorTitle="Couldn't load the support desk"
        skeleton={<LoadingSkeleton rows={6} label="Loading support cases" />}
      >
        {({ rows, total, page_size, sort, generated_at }) => (
          <>
            <ThemedText variant="bodySmall" tone="muted">
              {`${total} cases · sorted by ${sort} · updated ${formatDateTime(generated_at)}`}
            </ThemedText>
            <RecordList
              of={rows}
              rowKey="case_id"
              nameOf={({ case_id }) => `#${lastSix(case_id)}`}
              pager={{
                of: queue,
                total,
                pageSize: page_size,
                stepsBack: true,
                hides: 'on a single page',
              }}
              empty={{ icon: 'support', title: 'No support cases here.' }}
            >
              {(item) => <CaseRow item={item} />}
            </RecordList>
          </>
        )}
      </DeskRead>
    </Screen>
  );
}
