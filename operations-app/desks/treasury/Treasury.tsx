import {
  Button,
  EmptyState,
  InlineAlert,
  Screen,
  Select,
  type TabItem,
  Tabs,
  ThemedText,
} from '@vemora/ui';
import type { ReactNode } from 'react';
import type { TreasuryCountry, TreasuryOverview, TreasuryRole } from '../../api/treasury/treasury';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { joined } from '../../desk-kit/words';
import { BeneficiariesTab } from './beneficiaries/BeneficiariesTab';
import { ExportsTab } from './ExportsTab';
import { PositionTab } from './position/PositionTab';
import { treasuryOverview } from './queries';
import { ReconciliationTab } from './reconciliation/ReconciliationTab';
import { TransfersTab } from './transfers/TransfersTab';
import { roleLabel } from './treasuryWords';

interface PanelProps {
  country: TreasuryCountry;
  role: TreasuryRole;
  overview: TreasuryOverview;
}

const TABS: readonly (TabItem & { Panel: (props: PanelProps) => ReactNode })[] = [
  { key: 'position', label: 'Position', icon: 'wallet', Panel: PositionTab },
  { key: 'transfers', label: 'Transfers', icon: 'receipt', Panel: TransfersTab },
  { key: 'beneficiaries', label: 'Beneficiaries', icon: 'landmark', Panel: BeneficiariesTab },
  { key: 'reconciliation', label: 'Reconciliation', icon: 'check', Panel: ReconciliationTab },
  { key: 'exports', label: 'Exports', icon: 'download', Panel: ExportsTab },
];

/** What narrows the lists of a tab; another country or tab begins without it. */
const IN_A_TAB = { list: undefined, q: undefined };

/** The platform's own money in one country: what may leave it, where to, and whether it arrived. */
export function Treasury() {
  const { params, change } = usePlace('Treasury');
  const overview = useRead(treasuryOverview(params.countryId));
  const { country, role } = overview.data ?? {};
  const tab = TABS.find(({ key }) => key === params.tab) ?? TABS[0];
  usePageTitle({ tab: tab?.label });
  return (
    <Screen
      title="Treasury"
      subtitle={
        country
          ? joined(`${country.name} (${country.currency})`, role && `you act as ${roleLabel(role)}`)
          : undefined
      }
    >
      <DeskRead of={overview} compact errorTitle="Couldn't load Treasury">
        {(read) => (
          <>
            <Countries of={read} onChoose={(countryId) => change({ countryId, ...IN_A_TAB })} />
            {read.country && read.role && tab && (
              <>
                <Tabs
                  tabs={TABS}
                  active={tab.key}
                  onChange={(next) => change({ tab: next, ...IN_A_TAB })}
                />
                <tab.Panel
                  key={read.country.country_id}
                  country={read.country}
                  role={read.role}
                  overview={read}
                />
              </>
            )}
          </>
        )}
      </DeskRead>
      {/* An address may name a country that isn't the worker's. */}
      {overview.isError && params.countryId && (
        <Button variant="secondary" onPress={() => change({ countryId: undefined, ...IN_A_TAB })}>
          Choose another country
        </Button>
      )}
    </Screen>
  );
}

function Countries({
  of: { country, countries, governance },
  onChoose,
}: {
  of: TreasuryOverview;
  onChoose: (countryId: string) => void;
}) {
  if (countries.length === 0) {
    return (
      <EmptyState
        icon="landmark"
        title="Treasury is open to the Country CEO and to Finance of a country. You hold neither."
      />
    );
  }
  const several = countries.length > 1;
  return (
    <>
      {several && (
        <Select
          label="Country"
          options={countries.map(({ country_id, name, role }) => ({
            value: country_id,
            label: `${name} · ${role ? roleLabel(role) : ''}`,
          }))}
          value={country?.country_id}
          onValueChange={onChoose}
        />
      )}
      <ThemedText variant="caption" tone="muted">
        {governance}
      </ThemedText>
      {several && !country && <InlineAlert>Choose a country.</InlineAlert>}
    </>
  );
}
