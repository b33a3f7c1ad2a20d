import type { Link } from '@vemora/ui';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { usePlace } from '../../../desk-kit/place/usePlace';

/**
 * Where a worker is on the finance desk, and the ways between its sections:
 * `<Button {...open('payments', id)}>Open</Button>`.
 */
export function useFinancePlace() {
  const { params, change, linkTo } = usePlace('Finance');
  const { linkOnTop } = useAppNavigation();
  const { tab: section = 'overview', id: recordId, orderId, partyId } = params;

  /** Opens a record of a section; for "ledger" also a filter such as "order:…". Going back leads here. */
  const open = (to: string, id: string): Link => {
    const record = to === 'ledger' && id.includes(':') ? { id: undefined, filter: id } : { id };
    return linkOnTop('Finance', { ...params, tab: to, ...record });
  };
  /** Leads to a section without any filter. */
  const go = (to: string): Link =>
    linkTo({
      tab: to === 'overview' ? undefined : to,
      id: undefined,
      orderId: undefined,
      partyId: undefined,
      filter: undefined,
    });

  return {
    section,
    recordId: recordId || undefined,
    orderId: orderId || undefined,
    partyId: partyId || undefined,
    /** What the money history is limited to, as "order:…". */
    ledgerFilter:
      params.filter || (section === 'ledger' && orderId ? `order:${orderId}` : undefined),
    open,
    go,
    closeRecord: () => change({ id: undefined }),
  };
}
