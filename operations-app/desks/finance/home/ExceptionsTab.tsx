import { ThemedText } from '@vemora/ui';
import { financeExceptions } from '../queries';
import { Status } from '../shared/Status';
import { useShownRead } from '../shared/useShownRead';
import { Exceptions } from './Exceptions';

export const ExceptionsTab = () => (
  <Status of={useShownRead(financeExceptions)}>
    {({ items }) => (
      <>
        <ThemedText variant="bodySmall" tone="muted">
          Up to 50 records per problem type. Use the individual payment, refund and payout lists to
          find other records.
        </ThemedText>
        <Exceptions of={items} />
      </>
    )}
  </Status>
);
