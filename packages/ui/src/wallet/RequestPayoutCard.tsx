import { StyleSheet, View } from 'react-native';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { formatUgx } from '../format/format';
import { useOwnWidth } from '../layout/useOwnWidth';
import { LoadError } from '../states/LoadError';
import { LoadingSkeleton } from '../states/LoadingSkeleton';
import { BREAKPOINTS, spacing } from '../theme/tokens';
import { BalancePane } from './BalancePane';
import { EarningsByOrder } from './held/EarningsByOrder';
import { MoneyTiles } from './held/MoneyTiles';
import { PayoutOptions } from './held/PayoutOptions';
import { RecoveryInvoices } from './held/RecoveryInvoices';
import { PayoutHistory } from './PayoutHistory';
import type { PayoutCardApi } from './payoutRecords';
import { isPositive } from './payoutRules';
import { usePayoutSummary } from './usePayoutSummary';
import { useWithdrawal } from './useWithdrawal';
import { WithdrawalForm } from './WithdrawalForm';

export interface RequestPayoutCardProps {
  /** Must stay the same object while it reaches the same money: another one is read anew. */
  api: PayoutCardApi;
  /** Opens the screen where the receiving account is kept. */
  onOpenAccounts?: () => void;
  /** Rises when the receiving accounts have changed beside the card. */
  accountsVersion?: number;
  testID?: string;
}

/** A partner's money: what can be withdrawn, what is held and why, and a request for it. */
export function RequestPayoutCard({
  api,
  onOpenAccounts,
  accountsVersion,
  testID = 'request-payout',
}: RequestPayoutCardProps) {
  const { width: measured = 0, ref, onLayout } = useOwnWidth();
  const money = usePayoutSummary(api, accountsVersion);
  const withdrawal = useWithdrawal(api, money);
  const { summary, loadFailure, load } = money;

  const width = Math.floor(measured);
  const wide = width >= BREAKPOINTS.medium;
  const { recovery, payoutPolicy } = summary ?? {};
  return (
    <View ref={ref} onLayout={onLayout} testID={testID} style={styles.parts}>
      {loadFailure && (
        <LoadError
          title="Could not load your payouts."
          error={loadFailure.error}
          onRetry={load}
          compact={summary !== undefined}
          testID={`${testID}-error`}
        />
      )}
      {!summary && !loadFailure && (
        <LoadingSkeleton shape="cards" rows={3} label="Loading your payouts" />
      )}
      {summary && (
        <>
          <Card style={wide ? styles.beside : styles.below}>
            <View style={wide && styles.pane}>
              <BalancePane {...{ summary, wide, onOpenAccounts, testID }} />
            </View>
            <View style={wide && styles.pane}>
              <WithdrawalForm {...money} {...{ summary, withdrawal, testID }} />
            </View>
          </Card>
          {payoutPolicy && <MoneyTiles summary={summary} width={width} testID={testID} />}
          {recovery && isPositive(recovery.owed) && (
            <InlineAlert tone="alert" title={`You owe Vemora ${formatUgx(recovery.owed)}`}>
              {recovery.note}
            </InlineAlert>
          )}
          {summary.companyNote && <InlineAlert>{summary.companyNote}</InlineAlert>}
          {payoutPolicy && (
            <PayoutOptions policy={payoutPolicy} api={api} money={money} testID={testID} />
          )}
          {recovery && recovery.invoices.length > 0 && (
            <RecoveryInvoices recovery={recovery} wide={wide} testID={`${testID}-invoices`} />
          )}
          {payoutPolicy && (
            <EarningsByOrder
              statement={payoutPolicy.statement}
              wide={wide}
              testID={`${testID}-statement`}
            />
          )}
          <PayoutHistory history={summary.history} wide={wide} testID={`${testID}-history`} />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { gap: spacing(5) },
  beside: { flexDirection: 'row', gap: spacing(6) },
  below: { gap: spacing(5) },
  pane: { flex: 1, minWidth: 0 },
});
