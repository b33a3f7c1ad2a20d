import { reactivateRider, suspendRider } from '../../../api/accounts/accounts';
import { useRead } from '../../../desk-kit/read/useRead';
import { riderAccounts } from '../queries';
import { AccountList } from './AccountList';

export const RidersPanel = () => (
  <AccountList
    of={useRead(riderAccounts)}
    read={riderAccounts}
    family="rider-accounts"
    partyType="RIDER"
    nameOf={({ name }) => name}
    columns={{
      first: [{ key: 'name', header: 'Name', primary: true, grow: 2, render: ({ name }) => name }],
      middle: [{ key: 'phone', header: 'Phone', render: ({ phone_number }) => phone_number }],
      last: [],
    }}
    suspend={suspendRider}
    reactivate={reactivateRider}
    words={{
      title: 'Suspend delivery partner',
      effect:
        'will no longer be assignable to new deliveries (enforced in the backend). Deliveries already assigned are unaffected.',
    }}
  />
);
