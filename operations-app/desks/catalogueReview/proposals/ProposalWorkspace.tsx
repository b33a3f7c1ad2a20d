import { useQuery } from '@tanstack/react-query';
import { ChoiceButtons, LoadError, Row, Screen, Stack, Tabs, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import {
  PROPOSALS_PER_PAGE,
  type ProposalStatus,
} from '../../../api/catalogueReview/catalogueProposals';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { Pager } from '../../../desk-kit/read/Pager';
import { SearchOnPress } from '../../../desk-kit/read/SearchOnPress';
import { useOnceRead } from '../../../desk-kit/read/useOnceRead';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { joined } from '../../../desk-kit/words';
import { MeasurementAlertsPanel } from '../../pricing/shared/MeasurementAlertsPanel';
import { catalogueProposals } from '../queries';
import { OtherTools } from '../tools/OtherTools';
import { SPECIALISTS, type Specialist, specialistOf } from './specialists';
import { WaitingProposals } from './WaitingProposals';

const TABS: readonly { key: ProposalStatus; label: string }[] = [
  { key: 'PENDING', label: 'Waiting' },
  { key: 'NEEDS_CHANGES', label: 'Changes asked' },
  { key: 'APPROVED', label: 'Approved' },
  { key: 'REJECTED', label: 'Not accepted' },
];

/** The service knows no page after it. */
const LAST_PAGE = 10_000;

/** @param focus What the screen was opened for; other words than those of a specialist show everything. */
export function ProposalWorkspace({ focus }: { focus?: string }) {
  const place = usePlace('CatalogueReview');
  const queue = useQueue(place, { record: 'review' });
  const { q = '', products = focus } = queue.params;
  const status = TABS.find(({ key }) => key === queue.params.status)?.key ?? 'PENDING';
  const specialist = specialistOf(products);

  const read = catalogueProposals(status, q, queue.page);
  const proposals = useQuery(read);
  const proposalsRead = useOnceRead(proposals);
  const { data, isFetching } = proposals;
  const failed = proposals.isError || proposals.fetchStatus === 'paused';
  const matching = data?.filter(SPECIALISTS[specialist].takes);

  return (
    <Screen title="Catalogue proposals" subtitle="Products merchants asked to add to the catalogue">
      <Stack gap={3}>
        <Tabs
          accessibilityLabel="Proposal status"
          tabs={TABS}
          active={status}
          onChange={(key) => queue.filter({ status: key })}
        />
        {failed && (
          <LoadError
            title="Couldn't load proposals"
            error={proposals.error}
            onRetry={() => proposals.refetch()}
            retrying={isFetching}
          />
        )}
        <Row wrap gap={2}>
          <View style={styles.filters}>
            <ChoiceButtons
              label="Products"
              options={Object.entries(SPECIALISTS).map(([value, { label }]) => ({
                value: value as Specialist,
                label,
              }))}
              value={specialist}
              // The page and the search stay.
              onValueChange={(chosen) => place.change({ products: chosen, review: undefined })}
            />
          </View>
          <View style={styles.search}>
            <SearchOnPress
              label="Find product or business"
              term={q}
              onSearch={(text) => queue.filter({ q: text || undefined })}
            />
          </View>
        </Row>
        {proposals.isLoading && !failed && (
          <View style={styles.loading}>
            <ThemedText tone="muted">Loading products…</ThemedText>
          </View>
        )}
        {specialist !== 'ALL' && (
          <ThemedText variant="bodySmall" tone="muted">
            Specialist filters apply to the current page. Check subsequent pages if needed.
          </ThemedText>
        )}
        {matching && (
          // Only out of sight after a failed reading: a reason may be typed in there.
          <View style={{ display: failed ? 'none' : 'contents' }}>
            {matching.length === 0 && (
              <ThemedText tone="muted">No matching products on this page.</ThemedText>
            )}
            {matching.length > 0 && status === 'PENDING' && (
              <WaitingProposals of={matching} queue={queue} read={read} reading={isFetching} />
            )}
            {matching.length > 0 && status !== 'PENDING' && (
              <RecordList of={matching} rowKey="proposal_id">
                {({ name, review_reason }) => (
                  <ListEntry>
                    <ThemedText>{joined(name, review_reason)}</ThemedText>
                  </ListEntry>
                )}
              </RecordList>
            )}
          </View>
        )}
        <Pager
          of={queue}
          pageSize={PROPOSALS_PER_PAGE}
          rows={failed || queue.page >= LAST_PAGE ? 0 : data?.length}
          disabled={isFetching}
        />
      </Stack>
      {proposalsRead && (
        <>
          <OtherTools />
          <MeasurementAlertsPanel />
        </>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  // Buttons that don't fit go on in a further line instead of out of the page.
  filters: { flexShrink: 1 },
  search: { flexGrow: 1, flexShrink: 1 },
  // About as high as a list, so that what stands below doesn't jump.
  loading: { minHeight: 480 },
});
