import { useQuery } from '@tanstack/react-query';
import { Section } from '@vemora/ui';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { FailedReadNotice } from '../../../desk-kit/read/FailedReadNotice';
import { openMerchantDelays } from '../queries';
import { delaysTogether } from './delayOutcomes';
import { MerchantDelayCard } from './MerchantDelayCard';
import { SameMerchantBulkCard } from './SameMerchantBulkCard';

/** Pickups that are held up at a merchant; nothing where there are none. */
export function MerchantDelaysPanel() {
  const read = useQuery(openMerchantDelays);
  const delays = read.data ?? [];
  return (
    <>
      <FailedReadNotice of={read} title="Couldn't load the merchant delays" />
      {delays.length > 0 && (
        <Section
          title={`Merchant delays waiting for a decision (${delays.length})`}
          testID="merchant-delays"
        >
          {delaysTogether(delays).map((merchant) => (
            <SameMerchantBulkCard key={merchant.merchantId} of={merchant} />
          ))}
          <RecordList of={delays} rowKey="flag_id" nameOf={({ order_id }) => `Order ${order_id}`}>
            {(delay) => <MerchantDelayCard of={delay} />}
          </RecordList>
        </Section>
      )}
    </>
  );
}
