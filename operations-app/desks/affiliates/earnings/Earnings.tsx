import { Button, Row, Select, Stack, ThemedText } from '@vemora/ui';
import type { AffiliateSummary } from '../../../api/affiliates/affiliates';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { commissions } from '../queries';
import { CommissionCard } from './CommissionCard';
import { type CommissionFilter, monthsOf } from './commissionFilter';

interface Props {
  /** Whose history it is; one's own where absent. */
  operatorId?: string;
  /** The summary with the months to choose from. */
  data: AffiliateSummary;
  filter: CommissionFilter;
  onFilter: (filter: CommissionFilter) => void;
}

/** Every commission of a worker, with how it was calculated. */
export function Earnings({ operatorId, data, filter, onFilter }: Props) {
  const read = useRead(commissions(operatorId, filter));
  return (
    <Stack gap={3}>
      <Select
        label="Month"
        options={[
          { value: '', label: 'All months' },
          ...monthsOf(data).map((month) => ({ value: month, label: month })),
        ]}
        value={filter.month}
        onValueChange={(month) => onFilter({ ...filter, month })}
      />
      {filter.affiliate && (
        <Row wrap gap={2}>
          <ThemedText>{`Showing ${filter.affiliate.name} only`}</ThemedText>
          <Button
            variant="secondary"
            size="sm"
            onPress={() => onFilter({ ...filter, affiliate: undefined })}
          >
            Show all affiliates
          </Button>
        </Row>
      )}
      <DeskRead of={read} compact errorTitle="Couldn't load commission history">
        {(records) => (
          <RecordList
            of={records}
            rowKey="commissionId"
            empty={{
              title: 'No commission here',
              description: 'Nothing was earned for this month and affiliate.',
            }}
          >
            {(record) => <CommissionCard c={record} />}
          </RecordList>
        )}
      </DeskRead>
    </Stack>
  );
}
