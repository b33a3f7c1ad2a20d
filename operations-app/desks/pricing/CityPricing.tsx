import { InlineAlert, Screen, Stack, Tabs } from '@vemora/ui';
import type { ComponentType } from 'react';
import { View } from 'react-native';
import type { AssignedCity } from '../../api/workforceProfile';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { FailedReadNotice } from '../../desk-kit/read/FailedReadNotice';
import { useLast } from '../../desk-kit/read/useLast';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { CityApprovalsPanel } from './shared/CityApprovalsPanel';
import { DeliveryBandsPanel } from './shared/DeliveryBandsPanel';
import { DeliveryRatesPanel } from './shared/DeliveryRatesPanel';

interface PricingTab {
  key: string;
  label: string;
  Panel: ComponentType<{ assignedCity: AssignedCity }>;
}

const TABS: readonly PricingTab[] = [
  { key: 'rates', label: 'Delivery rates', Panel: DeliveryRatesPanel },
  { key: 'bands', label: 'Pricing bands', Panel: DeliveryBandsPanel },
  { key: 'approvals', label: 'City approvals', Panel: CityApprovalsPanel },
];

/** What deliveries cost in the one city whose prices the worker keeps. */
export function CityPricing() {
  const { query, state, me } = useWorkspaceAccess();
  const refused = state === 'refused' ? null : undefined;
  const known = useLast(me ? (me.cityPricing ?? null) : refused);
  const mayWork = Boolean(me?.cityPricing);
  return (
    <Screen
      title={mayWork && known ? `${known.cityName} city delivery pricing` : 'City delivery pricing'}
    >
      {!mayWork && (
        <>
          <InlineAlert tone="alert">
            This workspace needs an active assigned city and server-backed city pricing authority.
          </InlineAlert>
          <FailedReadNotice of={query} compact title="Could not check your access." />
        </>
      )}
      {/* Only out of sight while the access can't be read: what was typed is there again afterwards. */}
      {known && (
        <View style={{ display: mayWork ? 'contents' : 'none' }}>
          <Prices key={known.cityId} of={known} />
        </View>
      )}
    </Screen>
  );
}

function Prices({ of: assignedCity }: { of: AssignedCity }) {
  const { params, change } = usePlace('CityPricing');
  const active = params.tab || 'rates';
  const tab = TABS.find(({ key }) => key === active);
  usePageTitle({ tab: tab?.label });
  return (
    <Stack>
      <Tabs
        accessibilityLabel="City delivery pricing"
        tabs={TABS}
        active={active}
        onChange={(key) => change({ tab: key, status: undefined })}
      />
      {tab && <tab.Panel assignedCity={assignedCity} />}
    </Stack>
  );
}
