import { Stack, Tabs } from '@vemora/ui';
import type { ComponentType } from 'react';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { Campaigns } from '../campaigns/Campaigns';
import { EnquiryRules } from '../EnquiryRules';
import { Findings } from '../Findings';
import { HomeAudit } from '../HomeAudit';
import { Inventory } from '../Inventory';
import { Money } from '../money/Money';
import { Overview } from '../Overview';
import { Prices } from '../prices/Prices';
import { Ranking } from '../Ranking';
import { Switches } from '../Switches';

const TABS = [
  { key: 'overview', label: 'Overview' },
  { key: 'switches', label: 'Switches' },
  { key: 'prices', label: 'Prices' },
  { key: 'inventory', label: 'Inventory' },
  { key: 'home', label: 'Home' },
  { key: 'auction', label: 'Ranking' },
  { key: 'enquiries', label: 'Enquiry rules' },
  { key: 'campaigns', label: 'Campaigns' },
  { key: 'findings', label: 'Invalid activity' },
  { key: 'money', label: 'Money' },
] as const;

type TabKey = (typeof TABS)[number]['key'];

const CONTENTS: Record<TabKey, ComponentType> = {
  overview: Overview,
  switches: Switches,
  prices: Prices,
  inventory: Inventory,
  home: HomeAudit,
  auction: Ranking,
  enquiries: EnquiryRules,
  campaigns: Campaigns,
  findings: Findings,
  money: Money,
};

/** The platform's own advertising business: what is sold, at what price, by whom and with what result. */
export function VemoraAdsPanel() {
  const { params, change } = usePlace('Policy');
  const tab = TABS.find(({ key }) => key === params.ads)?.key ?? 'overview';
  const Content = CONTENTS[tab];
  return (
    <Stack>
      <Tabs
        tabs={TABS}
        active={tab}
        onChange={(ads) => change({ ads, show: undefined, past: undefined })}
        accessibilityLabel="Vemora Ads"
      />
      <Content />
    </Stack>
  );
}
