import { useQueries } from '@tanstack/react-query';
import { Button, LoadingSkeleton, Screen, Tabs } from '@vemora/ui';
import { View } from 'react-native';
import { scanRisk } from '../../api/risk/risk';
import { Outcome } from '../../desk-kit/outcome/Outcome';
import { usePlace } from '../../desk-kit/place/usePlace';
import { SupersededNotice } from '../../desk-kit/record/SupersededNotice';
import { useWrite } from '../../desk-kit/write/useWrite';
import { MerchantDelaysPanel } from './delays/MerchantDelaysPanel';
import { FlagList } from './flags/FlagList';
import { FLAG_STATUS_TABS } from './flags/flagWords';
import { HandoffExceptionsPanel } from './flags/HandoffExceptionsPanel';
import { WaybillScanCard } from './flags/WaybillScanCard';
import { openHandoffExceptions, openMerchantDelays } from './queries';

/** Operational safety signals: late merchants, doubtful handovers, parcels seen, and risk flags. */
export function RiskFlags() {
  const { params, change } = usePlace('RiskFlags');
  const { key: tab } =
    FLAG_STATUS_TABS.find(({ key }) => key === params.tab) ?? FLAG_STATUS_TABS[0];
  const above = useQueries({ queries: [openMerchantDelays, openHandoffExceptions] });
  // All at once, or one would push the others away from under the worker's hand.
  const waits = above.some(({ isFetched, isFetching }) => !isFetched && isFetching);
  const scan = useWrite({
    send: scanRisk,
    done: 'The scan is done. What it found is among the open flags.',
    failed: 'Could not run the scan.',
    refresh: ['risk-flags'],
  });
  return (
    <Screen
      title="Risk Flags"
      subtitle="Flags are recommendations only. Nothing changes on an account until an operator decides here."
      actions={
        <Button variant="secondary" disabled={scan.busy} onPress={() => scan.run()}>
          {scan.busy ? 'Scanning…' : 'Run risk scan now'}
        </Button>
      }
    >
      <SupersededNotice current="RiskDesk" label="Risk desk" what="Reviewing risk signals" />
      <Outcome of={scan} />
      {waits && <LoadingSkeleton label="Loading what waits for a decision" />}
      {/* There from the start, so that the flags are read meanwhile. */}
      <View style={{ display: waits ? 'none' : 'contents' }}>
        <MerchantDelaysPanel />
        <HandoffExceptionsPanel />
        <WaybillScanCard />
        <Tabs
          accessibilityLabel="Risk flags"
          tabs={FLAG_STATUS_TABS}
          active={tab}
          onChange={(next) => change({ tab: next })}
        />
        <FlagList key={tab} status={tab} />
      </View>
    </Screen>
  );
}
