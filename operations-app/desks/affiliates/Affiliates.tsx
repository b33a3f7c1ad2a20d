import { useQuery } from '@tanstack/react-query';
import { type IconName, PartBoundary, Screen, Tabs } from '@vemora/ui';
import type { AffiliateSummary } from '../../api/affiliates/affiliates';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { affiliateKey, filterIn } from './earnings/commissionFilter';
import { Earnings } from './earnings/Earnings';
import { Payroll } from './months/Payroll';
import { AffiliateList } from './own/AffiliateList';
import { Links } from './own/Links';
import { Overview } from './own/Overview';
import { myAffiliates } from './queries';
import { Rates } from './rates/Rates';
import { Team } from './team/Team';
import { useAffiliateRights } from './useAffiliateRights';

interface Tab {
  key: 'overview' | 'affiliates' | 'earnings' | 'links' | 'team' | 'payroll' | 'rates';
  label: string;
  icon: IconName;
  adminsOnly?: true;
}

const TABS: readonly Tab[] = [
  { key: 'overview', label: 'Overview', icon: 'activity' },
  { key: 'affiliates', label: 'Affiliates', icon: 'users' },
  { key: 'earnings', label: 'Earnings', icon: 'wallet' },
  { key: 'links', label: 'Invitation links', icon: 'user-plus' },
  { key: 'team', label: 'All workers', icon: 'id-card', adminsOnly: true },
  { key: 'payroll', label: 'Payroll', icon: 'receipt', adminsOnly: true },
  { key: 'rates', label: 'Rates', icon: 'percent' },
];

/** Whom a worker brought to the marketplace, and what they earn by it. */
export function Affiliates() {
  const { params, change } = usePlace('Affiliates');
  const { admin, mayTransfer, finance, reading } = useAffiliateRights();
  const mine = useQuery(myAffiliates);
  const tabs = TABS.filter(({ adminsOnly }) => admin || !adminsOnly);
  // A tab for admins that the address asks for may still come.
  const tab =
    tabs.find(({ key }) => key === params.tab) ?? (reading && params.tab ? undefined : TABS[0]);
  usePageTitle({ tab: tab?.label });
  return (
    <Screen
      title="My Affiliates"
      subtitle="Who you onboarded, what they earned you, and your invitation links"
    >
      <Tabs
        accessibilityLabel="My Affiliates"
        tabs={tabs}
        active={tab?.key ?? ''}
        // "All workers" is the way to the list, also from one of them.
        onChange={(next) => change({ tab: next, worker: undefined })}
      />
      <FailedReadNotice of={mine} compact title="Couldn't load your affiliates" />
      {tab?.key === 'team' && <Team canTransfer={mayTransfer} />}
      {tab?.key === 'payroll' && <Payroll canPay={finance} />}
      {tab?.key === 'rates' && <Rates />}
      {mine.data && (
        <PartBoundary resetKey={mine.data} onRetry={() => void mine.refetch()}>
          <Own tab={tab?.key} data={mine.data} />
        </PartBoundary>
      )}
    </Screen>
  );
}

/** The tabs that show the worker's own figures. */
function Own({ tab, data }: { tab?: Tab['key']; data: AffiliateSummary }) {
  const { params, change, linkTo } = usePlace('Affiliates');
  switch (tab) {
    case 'overview':
      return <Overview data={data} />;
    case 'affiliates':
      return (
        <AffiliateList
          rows={data.affiliates}
          onOpen={(row) =>
            linkTo({ tab: 'earnings', month: undefined, affiliate: affiliateKey(row) })
          }
        />
      );
    case 'earnings':
      return (
        <Earnings
          data={data}
          filter={filterIn(data, params)}
          onFilter={({ month, affiliate }) =>
            change({ month: month || undefined, affiliate: affiliate && affiliateKey(affiliate) })
          }
        />
      );
    case 'links':
      return <Links data={data} />;
    default:
      return null;
  }
}
