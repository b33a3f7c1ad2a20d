import { useNetworkStatus } from '@vemora/ui';
import { useState } from 'react';
import type { CustomerRecords } from '../../../api/customers/customerAccounts';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { isSettled } from '../../../desk-kit/read/isSettled';
import { useQueue } from '../../../desk-kit/read/useQueue';
import { useRead } from '../../../desk-kit/read/useRead';
import { plainPhone } from '../../../desk-kit/typedValues';
import { CUSTOMER_PAGE_SIZE, canSearchCustomer, VERIFICATION_STATUSES } from '../customerRules';
import { customerRecords, customerSearch } from '../queries';
import { useAccountAction } from './useAccountAction';

/**
 * Restrictions or verifications, of one customer or of all. Whom somebody looks for isn't written into the
 * address, where it would stay behind in the browser's history.
 * @param onlyStatus Records in another one are never shown; empty where the address may ask for any.
 */
export function useCustomerWork<List extends keyof CustomerRecords>(
  list: List,
  onlyStatus: string,
) {
  const { online } = useNetworkStatus();
  const queue = useQueue(usePlace('CustomerAccounts'), { record: 'record' });
  const { status: asked = '' } = queue.params;
  const status = onlyStatus || (VERIFICATION_STATUSES.includes(asked) ? asked : '');
  const [typed, setTyped] = useState('');
  const [term, setTerm] = useState('');
  const [selected, setSelected] = useState<string>();

  const searchRead = customerSearch(term);
  const search = useRead({ ...searchRead, enabled: online && canSearchCustomer(term) });
  const customer = search.isError
    ? undefined
    : search.data?.customers.find(({ id }) => id === selected);
  const known = selected === undefined || customer !== undefined;

  const recordsRead = customerRecords(list, {
    limit: CUSTOMER_PAGE_SIZE,
    offset: (queue.page - 1) * CUSTOMER_PAGE_SIZE,
    status,
    customerId: selected,
  });
  const records = useRead({ ...recordsRead, enabled: online && known });

  const actions = useAccountAction({
    read: recordsRead,
    besides: selected === undefined ? [] : [searchRead],
    ready: online && known && isSettled(records) && (selected === undefined || isSettled(search)),
  });

  const select = (id: string | undefined) => {
    setSelected(id);
    queue.filter({});
    actions.decision.clear();
  };
  const look = (text: string) => {
    setTerm(text);
    select(undefined);
  };

  return {
    ...actions,
    queue,
    status,
    pager: { of: queue, pageSize: CUSTOMER_PAGE_SIZE, disabled: actions.busy },
    records,
    search,
    typed,
    term,
    /** Who was chosen, as long as the search still finds them. */
    customer,
    /** The records on the screen belong to who was chosen, or to everybody. */
    known,
    /** Who was chosen, found or not. */
    customerId: selected,
    type: (text: string) => {
      setTyped(text);
      look('');
    },
    find: () => {
      const text = plainPhone(typed);
      look(text);
      if (text === term) void search.refetch();
    },
    select,
  };
}

export type CustomerWork<List extends keyof CustomerRecords> = ReturnType<
  typeof useCustomerWork<List>
>;

/** What the search needs, whichever records stand below it. */
export type CustomerSearchWork = Pick<
  CustomerWork<'restrictions'>,
  'typed' | 'type' | 'find' | 'term' | 'search' | 'customer' | 'select' | 'busy'
>;

/** What every list of records needs. */
export type RecordsWork = Pick<
  CustomerWork<'restrictions'>,
  'queue' | 'pager' | 'busy' | 'known' | 'customerId'
>;
