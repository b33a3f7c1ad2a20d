import { Stack, Tabs } from '@vemora/ui';
import { type ComponentType, useState } from 'react';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { type OutcomePlace, useOutcomePlace } from '../../../desk-kit/write/useWrite';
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

interface TabProps {
  /** Tells how a correction of money ended when its tab has been left: no list would show it. */
  keepAt: OutcomePlace;
}

const CONTENTS: Record<TabKey, ComponentType<TabProps>> = {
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
  const [tab, setTab] = useState<TabKey>('overview');
  const corrected = useOutcomePlace();
  const Content = CONTENTS[tab];
  return (
    <Stack>
      <Tabs tabs={TABS} active={tab} onChange={setTab} accessibilityLabel="Vemora Ads" />
      <Outcome of={corrected} />
      <Content keepAt={corrected} />
    </Stack>
  );
}
