import { InlineAlert, Screen, Stack, Tabs, ThemedText } from '@vemora/ui';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { ActionsHeld } from '../../desk-kit/ModuleActions';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useLast } from '../../desk-kit/read/useLast';
import { holdsModule, useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { type InviteEarnTab, tabsOf } from './inviteEarnTabs';
import { MoneyTab } from './money/MoneyTab';
import { OverviewTab } from './overview/OverviewTab';
import { BdpsTab } from './partners/BdpsTab';
import { ReferralsTab } from './referrals/ReferralsTab';
import { SettingsTab } from './settings/SettingsTab';

/** What a tab has in the address goes with it. */
const ANOTHER_TAB = {
  q: undefined,
  page: undefined,
  status: undefined,
  bdpId: undefined,
  programme: undefined,
  review: undefined,
  referralId: undefined,
};

/** The two referral programmes: their rules, the people who refer, and what they earn. */
export function InviteEarn() {
  const { query, state, me, meNow } = useWorkspaceAccess();
  const known = useLast(me);
  const worker = state === 'refused' ? undefined : known;
  const tabs = tabsOf(worker);
  return (
    <Screen title="Invite & Earn" width="full">
      {state === 'reading' && <ThemedText tone="muted">Loading access…</ThemedText>}
      <FailedReadNotice of={query} compact={false} title="Could not load your access." />
      {(state === 'refused' || (me && tabs.length === 0)) && (
        <InlineAlert tone="alert">You do not have access to an Invite & Earn desk.</InlineAlert>
      )}
      {worker && tabs.length > 0 && (
        // Only out of sight while the access can't be read: what was typed is there again afterwards.
        <View style={{ display: me ? 'contents' : 'none' }}>
          <ActionsHeld value={!meNow}>
            <Desk worker={worker} tabs={tabs} />
          </ActionsHeld>
        </View>
      )}
    </Screen>
  );
}

interface DeskProps {
  worker: WorkforceProfile;
  tabs: ReturnType<typeof tabsOf>;
}

function Desk({ worker, tabs }: DeskProps) {
  const { params, change } = usePlace('InviteEarn');
  const active = tabs.find(({ key }) => key === params.tab) ?? tabs[0];
  usePageTitle({ tab: active?.label });
  const contents: Record<InviteEarnTab, () => ReactNode> = {
    overview: () => <OverviewTab />,
    settings: () => <SettingsTab />,
    bdps: () => <BdpsTab canDecide={holdsModule(worker, 'CUSTOMER_GROWTH')} />,
    referrals: () => <ReferralsTab canReview={holdsModule(worker, 'FINANCE')} />,
    money: () => <MoneyTab />,
  };
  if (!active) return null;
  const turnTo = (tab: string) => {
    if (tab !== active.key) change({ ...ANOTHER_TAB, tab });
  };
  return (
    <Stack gap={5}>
      <Tabs accessibilityLabel="Invite & Earn" tabs={tabs} active={active.key} onChange={turnTo} />
      {contents[active.key]()}
    </Stack>
  );
}
