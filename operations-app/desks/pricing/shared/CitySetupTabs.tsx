import { Card, ChoiceButtons, Section, Stack } from '@vemora/ui';
import type { ComponentType } from 'react';
import { usePlace } from '../../../desk-kit/place/usePlace';
import { FeeBreakdownPanel } from '../feeBreakdown/FeeBreakdownPanel';
import { HandlingServicesPanel } from '../handlingServices/HandlingServicesPanel';
import { CityApprovalsPanel } from './CityApprovalsPanel';
import { DeliveryBandsPanel } from './DeliveryBandsPanel';
import { MeasurementAlertsPanel } from './MeasurementAlertsPanel';
import { VehicleCapacityPanel } from './VehicleCapacityPanel';

interface SetupTab {
  value: string;
  label: string;
  Panel: ComponentType;
}

const FIRST_TAB: SetupTab = {
  value: 'approvals',
  label: 'City approvals',
  Panel: CityApprovalsPanel,
};
const CITY_SETUP_TABS: readonly SetupTab[] = [
  FIRST_TAB,
  { value: 'bands', label: 'Pricing bands', Panel: DeliveryBandsPanel },
  { value: 'services', label: 'Handling services', Panel: HandlingServicesPanel },
  { value: 'preview', label: 'Fee breakdown', Panel: FeeBreakdownPanel },
  { value: 'capacity', label: 'Vehicle capacity', Panel: VehicleCapacityPanel },
  { value: 'measurements', label: 'Measurements', Panel: MeasurementAlertsPanel },
];

/** All that decides what deliveries cost in any one city. */
export function CitySetupTabs() {
  const { params, change } = usePlace('Network');
  const { value, Panel } = CITY_SETUP_TABS.find((tab) => tab.value === params.tab) ?? FIRST_TAB;
  return (
    <Stack>
      <Card>
        <Section title="City delivery setup">
          <ChoiceButtons
            label="City delivery setup"
            options={CITY_SETUP_TABS}
            value={value}
            onValueChange={(tab) => change({ tab, status: undefined })}
          />
        </Section>
      </Card>
      <Panel />
    </Stack>
  );
}
