import { Badge } from '@vemora/ui';
import type { ReactNode } from 'react';
import type { CustomerSummary } from '../../../api/customers/customerAccounts';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { joined } from '../../../desk-kit/words';
import { accountEnding } from './accountEnding';

interface Props {
  customer: CustomerSummary;
  /** Buttons beside the name. */
  actions?: ReactNode;
}

/** Who a customer is, with as little of the person as tells two of one name apart. */
export function CustomerName({
  customer: { id, display_name, ward, city, phone_ending, status },
  actions,
}: Props) {
  const suspended = status === 'SUSPENDED';
  return (
    <RecordLine
      title={display_name}
      mark={
        <Badge tone={suspended ? 'alert' : 'neutral'}>
          {suspended ? 'Suspended' : 'Not suspended'}
        </Badge>
      }
      lines={[joined(ward, city, phone_ending && `Phone ends ${phone_ending}`, accountEnding(id))]}
      actions={actions}
    />
  );
}
