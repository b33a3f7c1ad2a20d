import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { SendOnEnter } from '../components/SendOnEnter';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { formatUgx } from '../format/format';
import { Stack } from '../layout/Arrange';
import type { PayoutSummary, WithdrawalPolicy } from './payoutRecords';
import { isWholeNumber, withdrawalBreakdown } from './payoutRules';
import type { PayoutSummaryState } from './usePayoutSummary';
import type { Withdrawal } from './useWithdrawal';

interface Props extends Pick<PayoutSummaryState, 'writing' | 'load'> {
  summary: PayoutSummary;
  withdrawal: Withdrawal;
  testID: string;
}

/** Asks for an amount, and says what it costs before it is sent. */
export function WithdrawalForm({ summary, withdrawal, writing, load, testID }: Props) {
  const { amount, problem, isUndecided, outcome } = withdrawal;
  return (
    <Stack gap={3}>
      {summary.blocked ? (
        <InlineAlert>{summary.blocked.message}</InlineAlert>
      ) : (
        <SendOnEnter onSend={withdrawal.mayRequest ? withdrawal.request : undefined}>
          <TextInput
            label="How much? (UGX)"
            value={withdrawal.typed}
            onChangeText={withdrawal.setTyped}
            error={problem}
            keyboardType="number-pad"
            maxLength={12}
            editable={writing !== 'request' && !isUndecided}
            testID={`${testID}-amount`}
          />
        </SendOnEnter>
      )}
      {isWholeNumber(amount) && (
        <Breakdown
          amount={Number(amount)}
          policy={summary.withdrawalPolicy}
          testID={`${testID}-fee`}
        />
      )}
      <Button
        block
        loading={writing === 'request'}
        disabled={!withdrawal.mayRequest}
        onPress={withdrawal.request}
        testID={`${testID}-submit`}
      >
        {withdrawal.isSound ? `Withdraw ${formatUgx(amount)}` : 'Withdraw money'}
      </Button>
      {isUndecided && (
        <Button block variant="secondary" disabled={writing !== undefined} onPress={load}>
          Check my money
        </Button>
      )}
      <ThemedText variant="caption" tone="muted">
        {rulesLine(summary)}
      </ThemedText>
      {outcome && <InlineAlert tone={outcome.tone}>{outcome.text}</InlineAlert>}
    </Stack>
  );
}

interface BreakdownProps {
  amount: number;
  policy?: WithdrawalPolicy | null;
  testID: string;
}

function Breakdown({ amount, policy, testID }: BreakdownProps) {
  const { processingFee, totalDeduction, netPayoutAmount } = withdrawalBreakdown(amount, policy);
  const muted = [
    `Withdrawal amount: ${formatUgx(amount)}`,
    `Fee: ${processingFee === 0 ? 'FREE' : formatUgx(processingFee)}`,
    `Total taken from your balance: ${formatUgx(totalDeduction)}`,
  ];
  return (
    <Stack gap={1} testID={testID}>
      {muted.map((line) => (
        <ThemedText key={line} variant="bodySmall" tone="muted">
          {line}
        </ThemedText>
      ))}
      <ThemedText variant="bodySmall">{`You will receive: ${formatUgx(netPayoutAmount)}`}</ThemedText>
    </Stack>
  );
}

function rulesLine({ withdrawalPolicy: policy, minimumPayout }: PayoutSummary): string {
  if (!policy) return `Minimum ${formatUgx(minimumPayout)} · one withdrawal a day (Uganda time)`;
  const free = formatUgx(policy.feeFreeFrom);
  return [
    `Minimum ${formatUgx(policy.minimumWithdrawalAmount)}`,
    `${formatUgx(policy.processingFee)} Transaction Fee below ${free}, free from ${free}`,
    'one withdrawal a day (Uganda time); a pending one uses the day',
  ].join(' · ');
}
