import { useMemo, useState } from 'react';
import type { ServiceRequest } from '../../chat/serviceRequest';
import { Card } from '../../components/Card';
import { Stack } from '../../layout/Arrange';
import { FinancialAccounts } from '../../payments/FinancialAccounts';
import { RequestPayoutCard } from '../RequestPayoutCard';
import { makePartnerAccountsApi, makePartnerPayoutsApi } from './partnerApi';

export interface InviteEarnWalletProps {
  /** Must stay the same function: another one is taken for another partner's. */
  apiFetch: ServiceRequest;
  /** What the partner's paths begin with. */
  base: string;
  testID?: string;
}

/** Where a referral partner's money goes, and asking for it. */
export function InviteEarnWallet({
  apiFetch,
  base,
  testID = 'invite-earn-wallet',
}: InviteEarnWalletProps) {
  const [accountsVersion, setAccountsVersion] = useState(0);
  // Their identity matters: other ones are read anew.
  const accounts = useMemo(() => {
    const api = makePartnerAccountsApi(apiFetch, base);
    // After a failure too: the change may have gone through.
    const telling =
      <Given extends unknown[]>(change: (...given: Given) => Promise<unknown>) =>
      (...given: Given) =>
        change(...given).finally(() => setAccountsVersion((version) => version + 1));
    return {
      ...api,
      add: telling(api.add),
      setDefault: telling(api.setDefault),
      remove: telling(api.remove),
    };
  }, [apiFetch, base]);
  const payouts = useMemo(() => makePartnerPayoutsApi(apiFetch, base), [apiFetch, base]);
  return (
    <Stack testID={testID}>
      <Card>
        <FinancialAccounts api={accounts} mode="payout" />
      </Card>
      <RequestPayoutCard
        api={payouts}
        accountsVersion={accountsVersion}
        testID={`${testID}-request`}
      />
    </Stack>
  );
}
