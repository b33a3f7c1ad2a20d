import { useManagedList } from '../states/useManagedList';
import type { FinancialAccountsApi } from './financialAccount';

/** The accounts behind an adapter, and the one action at a time that changes them. */
export function useAccountList(api: FinancialAccountsApi, onActionFailed: () => void) {
  const { items, loaded, error, busy, act } = useManagedList(api, {
    unread: 'Could not load accounts',
    onActionFailed,
  });
  return { accounts: items, loaded, error, busy, act };
}

export type AccountList = ReturnType<typeof useAccountList>;
