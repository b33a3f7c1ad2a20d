import { Badge } from '@vemora/ui';
import { reactivateMerchant, suspendMerchant } from '../../../api/accounts/accounts';
import { useRead } from '../../../desk-kit/read/useRead';
import { merchantAccounts } from '../queries';
import { AccountList } from './AccountList';

const ENDED = ['SUSPENDED', 'TERMINATED'];

export const MerchantsPanel = () => (
  <AccountList
    of={useRead(merchantAccounts)}
    read={merchantAccounts}
    family="merchant-accounts"
    partyType="MERCHANT"
    nameOf={({ business_name }) => business_name}
    columns={{
      first: [
        {
          key: 'name',
          header: 'Business',
          primary: true,
          grow: 2,
          render: ({ business_name }) => business_name,
        },
      ],
      middle: [],
      last: [
        {
          key: 'contract',
          header: 'Contract status',
          render: ({ contract_status: status }) => (
            <Badge tone={ENDED.includes(status) ? 'alert' : 'neutral'}>{status}</Badge>
          ),
        },
      ],
    }}
    suspend={suspendMerchant}
    reactivate={reactivateMerchant}
    words={{
      title: 'Suspend merchant',
      effect:
        'will stop being offered as a merchant for new orders (excluded from catalog search and new merchant notification — enforced in the backend). Orders already accepted are unaffected.',
    }}
  />
);
