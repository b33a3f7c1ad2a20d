import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { formatUgx } from '../format/format';
import { Icon } from '../icons/Icon';
import { Row, Stack } from '../layout/Arrange';
import { useTheme } from '../theme/ThemeProvider';
import { PAYOUT_STATUS, type PayoutSummary, railLabel } from './payoutRecords';
import { StatusBadge } from './WalletTable';

interface Props {
  summary: PayoutSummary;
  wide: boolean;
  onOpenAccounts?: () => void;
  testID: string;
}

/** How much can be withdrawn, and where it goes. */
export function BalancePane({ summary, wide, onOpenAccounts, testID }: Props) {
  const { textMuted } = useTheme();
  const { payoutAccount: account, today } = summary;
  return (
    <Stack gap={3}>
      <Stack gap={1}>
        <ThemedText variant="label" tone="muted">
          {summary.entity === 'COMPANY' ? 'Company money available' : 'Money you can withdraw'}
        </ThemedText>
        <ThemedText
          variant="display"
          accessibilityRole="text"
          style={{ fontVariant: ['tabular-nums'] }}
          testID={`${testID}-available`}
        >
          {formatUgx(summary.availableBalance)}
        </ThemedText>
      </Stack>
      <Row gap={2}>
        <Icon name="wallet" size={18} color={textMuted} />
        <ThemedText variant="bodySmall" style={{ flexShrink: 1 }} testID={`${testID}-account`}>
          {account
            ? `Paid to ${account.label} (${railLabel(account.rail)})`
            : 'No number for receiving money yet'}
        </ThemedText>
      </Row>
      {onOpenAccounts && (
        <Row>
          <Button
            variant="secondary"
            size={wide ? 'sm' : 'md'}
            onPress={onOpenAccounts}
            testID={`${testID}-accounts`}
          >
            {account ? 'Receiving number' : 'Add receiving number'}
          </Button>
        </Row>
      )}
      <Row wrap gap={2} testID={`${testID}-today`}>
        <ThemedText variant="bodySmall" tone="muted">
          {today.payout
            ? `Today's request: ${formatUgx(today.payout.amount)}`
            : 'No payout requested today.'}
        </ThemedText>
        {today.payout && <StatusBadge status={today.payout.status} words={PAYOUT_STATUS} />}
      </Row>
    </Stack>
  );
}
