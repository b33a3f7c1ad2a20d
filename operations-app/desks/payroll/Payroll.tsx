import { Button, InlineAlert, Row, Screen, Select, Tabs } from '@vemora/ui';
import type { ComponentType } from 'react';
import type { PayrollOverview } from '../../api/payroll/payrollRecords';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { Details } from './details/Details';
import { Reconcile } from './details/Reconcile';
import { Workers } from './funding/Workers';
import { Runs } from './runs/Runs';
import { useOverviewRead } from './useOverviewRead';

interface PayrollTab {
  key: string;
  label: string;
  Panel: ComponentType<{ overview: PayrollOverview }>;
}

const WORKERS: PayrollTab = { key: 'workers', label: 'Workers & funding', Panel: Workers };
const TABS: readonly PayrollTab[] = [
  WORKERS,
  { key: 'runs', label: 'Runs', Panel: Runs },
  { key: 'details', label: 'Payment details', Panel: Details },
  { key: 'reconcile', label: 'Reconciliation', Panel: Reconcile },
];

/** What is open or chosen in a tab; another country or tab begins without it. */
const IN_A_TAB = { runId: undefined, status: undefined };

/** Pays a country's workers what they earned: prepared by Finance, authorized by a CEO. */
export function Payroll() {
  const { params, change } = usePlace('Payroll');
  const overview = useRead(useOverviewRead());
  return (
    <Screen
      title="Payroll"
      subtitle="Pay workers what they earned: Finance prepares, the Country CEO authorizes, only Vemora revenue pays"
    >
      <DeskRead of={overview} compact errorTitle="Couldn't load payroll">
        {(data) => <Country key={data.country.country_id} overview={data} />}
      </DeskRead>
      {overview.isLoadingError && params.countryId && (
        // The address may name a country that this worker has nothing to do with.
        <Row>
          <Button variant="secondary" onPress={() => change({ countryId: undefined, ...IN_A_TAB })}>
            Back to my country
          </Button>
        </Row>
      )}
    </Screen>
  );
}

function Country({ overview }: { overview: PayrollOverview }) {
  const { params, change } = usePlace('Payroll');
  const { country, countries, switches } = overview;
  const { key, label, Panel } = TABS.find((tab) => tab.key === params.tab) ?? WORKERS;
  usePageTitle({ tab: label });
  return (
    <>
      {countries.length > 1 && (
        <Select
          label="Country"
          value={country.country_id}
          options={countries.map(({ country_id, name }) => ({ value: country_id, label: name }))}
          onValueChange={(countryId) =>
            countryId !== country.country_id && change({ countryId, ...IN_A_TAB })
          }
        />
      )}
      {!switches.payments && (
        <InlineAlert>
          Payments are switched off on this server: runs can be prepared and authorized, but nothing
          is reserved or paid until Vemora turns payroll payments on.
        </InlineAlert>
      )}
      <Tabs
        accessibilityLabel="Payroll sections"
        tabs={TABS}
        active={key}
        onChange={(tab) => change({ tab, ...IN_A_TAB })}
      />
      <Panel overview={overview} />
    </>
  );
}
