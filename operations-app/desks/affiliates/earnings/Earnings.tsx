import { useQuery } from '@tanstack/react-query';
import { Button, ListGroup, Row, Select, Stack, ThemedText } from '@vemora/ui';
import type { AffiliateSummary } from '../../../api/affiliates/affiliates';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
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
  const read = useQuery(commissions(operatorId, filter));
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
      <DeskRead
        of={read}
        compact
        errorTitle="Couldn't load commission history"
        empty={{
          title: 'No commission here',
          description: 'Nothing was earned for this month and affiliate.',
        }}
      >
        {(records) => (
          <ListGroup>
            {records.map((record) => (
              <CommissionCard key={record.commissionId} c={record} />
            ))}
          </ListGroup>
        )}
      </DeskRead>
    </Stack>
  );
}
