import { Card, formatDateTime, formatUgx, Section } from '@vemora/ui';
import type { AllocationException, ReferralWithdrawal } from '../../../api/inviteEarn/inviteEarn';
import { Lines } from '../../../desk-kit/layout/Lines';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined } from '../../../desk-kit/words';
import { allocationExceptions, referralWithdrawals } from '../queries';
import { partyName } from '../referrals/referralWords';

const withdrawalLine = (batch: ReferralWithdrawal): string =>
  joined(
    formatDateTime(batch.created_at),
    partyName(batch.party_type),
    `${formatUgx(batch.total_amount)} (fee ${formatUgx(batch.processing_fee)})`,
    batch.payout_rail || '-',
    batch.status,
  );

const exceptionLine = (exception: AllocationException): string =>
  `${formatDateTime(exception.created_at)} · ${exception.source_key}: requested ${exception.requested_amount}, allocated ${exception.allocated_amount}, short ${exception.shortfall_amount}`;

interface Props<Item> {
  title: string;
  of: Read<Item[]>;
  line: (item: Item) => string;
  none: string;
  errorTitle: string;
}

const MoneyCard = <Item,>({ title, of, line, none, errorTitle }: Props<Item>) => (
  <Card>
    <Section title={title}>
      <DeskRead of={of} compact loading="Loading…" errorTitle={errorTitle}>
        {(items) => <Lines variant="bodySmall" of={items.map(line)} none={none} />}
      </DeskRead>
    </Section>
  </Card>
);

/** What was paid out to people who refer, and commissions that the money did not reach for. */
export const MoneyTab = () => (
  <>
    <MoneyCard
      title="Withdrawals (BDP and consumer)"
      of={useRead(referralWithdrawals)}
      line={withdrawalLine}
      none="None yet."
      errorTitle="Could not load the withdrawals."
    />
    <MoneyCard
      title="Allocation exceptions (referral shortfalls)"
      of={useRead(allocationExceptions)}
      line={exceptionLine}
      none="None."
      errorTitle="Could not load the allocation exceptions."
    />
  </>
);
