import { useNavigation } from '@react-navigation/native';
import type { Link } from '@vemora/ui';
import type { AppStackParams } from '../../../desk-kit/appStackParams';
import { useAppNavigation } from '../../../desk-kit/navigation';
import { usePlace } from '../../../desk-kit/place/usePlace';

type FinanceParams = NonNullable<AppStackParams['Finance']>;

/** What belongs to one section only. */
const ANOTHER_SECTION: Record<Exclude<keyof FinanceParams, 'tab'>, undefined> = {
  id: undefined,
  orderId: undefined,
  partyId: undefined,
  list: undefined,
  q: undefined,
  page: undefined,
  provider: undefined,
  from: undefined,
  to: undefined,
  paymentId: undefined,
  refundId: undefined,
  batchId: undefined,
  accountRef: undefined,
  accountType: undefined,
  entryType: undefined,
};

/**
 * Where a worker is on the finance desk, and the ways between its sections:
 * `<Button {...open('payments', id)}>Open</Button>`. What narrows a list is read with `useQueue`.
 */
export function useFinancePlace() {
  const { params, change, linkTo } = usePlace('Finance');
  const { linkOnTop, goBack } = useAppNavigation();
  const { getState } = useNavigation();
  const { tab: section = 'overview', id, orderId, partyId, refundId, batchId, paymentId } = params;
  return {
    section,
    recordId: id || undefined,
    orderId: orderId || undefined,
    partyId: partyId || undefined,
    /** Opens a record of a section. Going back leads here. */
    open: (to: string, record: string): Link =>
      linkOnTop('Finance', {
        orderId,
        partyId,
        refundId,
        batchId,
        paymentId,
        tab: to,
        ...recordOrPostings(to, record),
      }),
    /** Leads to a section without any filter. */
    go: (to: string): Link =>
      linkTo({ ...ANOTHER_SECTION, tab: to === 'overview' ? undefined : to }),
    closeRecord: () => {
      const below = getState()?.routes.at(-2);
      const { tab, id: other } = (below?.params ?? {}) as FinanceParams;
      // The list where it was opened still has its page, search and place.
      if (below?.name === 'Finance' && tab === section && !other) goBack();
      else change({ id: undefined });
    },
  };
}

const POSTINGS_OF: Readonly<Record<string, keyof FinanceParams>> = {
  order: 'orderId',
  refund: 'refundId',
  batch: 'batchId',
  payment: 'paymentId',
};

const OF_NO_RECORD: FinanceParams = {
  orderId: undefined,
  refundId: undefined,
  batchId: undefined,
  paymentId: undefined,
};

/** In the money history, "refund:…" asks for the postings of that record. */
function recordOrPostings(section: string, record: string): FinanceParams {
  if (section !== 'ledger' || !record.includes(':')) return { id: record };
  const [kind = '', id] = record.split(':');
  const name = Object.hasOwn(POSTINGS_OF, kind) && POSTINGS_OF[kind];
  return { ...OF_NO_RECORD, ...(name && { [name]: id }) };
}
