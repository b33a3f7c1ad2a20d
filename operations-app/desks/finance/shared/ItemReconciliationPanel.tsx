import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Button,
  Card,
  errorMessage,
  InlineAlert,
  LoadingSkeleton,
  Section,
  Stack,
  ThemedText,
} from '@vemora/ui';
import type { ItemReconciliation, MoneyRecordKind } from '../../../api/finance/itemReconciliation';
import { ApiError } from '../../../core/client';
import { Unfold } from '../../../desk-kit/layout/Unfold';
import { Issues } from '../itemReconciliation/Issues';
import { OrderView } from '../itemReconciliation/OrderView';
import { PayoutView } from '../itemReconciliation/PayoutView';
import { itemReconciliation } from '../queries';

interface Props {
  kind: MoneyRecordKind;
  id: string;
}

/** How a money record was allocated to items, read when somebody wants it. Give it the record as its key. */
export const ItemReconciliationPanel = ({ kind, id }: Props) => (
  <Card testID="finance-item-reconciliation">
    <Section
      title="Item financial reconciliation"
      description="Read-only · expanded source records are restricted to platform-wide Finance scope."
    >
      <Unfold words={{ show: 'Open item reconciliation', hide: 'Hide item reconciliation' }}>
        <Reading kind={kind} id={id} />
      </Unfold>
    </Section>
  </Card>
);

function Reading({ kind, id }: Props) {
  const read = useQuery(itemReconciliation(kind, id));
  const { data, error, isError, isFetching, refetch } = read;
  return (
    <>
      <Button
        variant="secondary"
        size="sm"
        disabled={isFetching}
        onPress={() => refetch()}
        style={{ alignSelf: 'flex-start' }}
      >
        Refresh allocations
      </Button>
      {/* Nothing of the last report stays: amounts of two readings must not be compared. */}
      {isFetching && <LoadingSkeleton shape="list" rows={4} />}
      {!isFetching && isError && <InlineAlert tone="alert">{failureWords(error)}</InlineAlert>}
      {!isFetching && !isError && <Report key={read.dataUpdatedAt} of={data?.itemLedger} />}
    </>
  );
}

const failureWords = (error: unknown): string =>
  error instanceof ApiError && error.status === 403
    ? 'Expanded item reconciliation requires platform-wide Finance access.'
    : errorMessage(error, 'Unable to load item reconciliation.');

function Report({ of: report }: { of?: ItemReconciliation }) {
  if (report?.version !== 1) {
    return <InlineAlert tone="warning">No supported reconciliation report returned.</InlineAlert>;
  }
  return (
    <Stack gap={3}>
      <Badge tone={report.sourceAmountsReconcile ? 'neutral' : 'alert'}>
        {report.sourceAmountsReconcile
          ? 'Source allocation totals agree'
          : 'Source allocation mismatch'}
      </Badge>
      <ThemedText variant="bodySmall">{report.note}</ThemedText>
      <Issues of={report.issues} />
      {'batchId' in report ? <PayoutView report={report} /> : <OrderView report={report} />}
    </Stack>
  );
}
