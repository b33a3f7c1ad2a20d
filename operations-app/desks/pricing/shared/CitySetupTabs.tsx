import { Card, ChoiceButtons, Section, Stack } from '@vemora/ui';
import { type ComponentType, useState } from 'react';
import { CityApprovalsPanel } from './CityApprovalsPanel';
import { DeliveryBandsPanel } from './DeliveryBandsPanel';
import { FeeBreakdownPanel } from './feeBreakdown/FeeBreakdownPanel';
import { HandlingServicesPanel } from './handlingServices/HandlingServicesPanel';
import { MeasurementAlertsPanel } from './MeasurementAlertsPanel';
import { VehicleCapacityPanel } from './VehicleCapacityPanel';

const CITY_SETUP_TABS = [
  { value: 'approvals', label: 'City approvals' },
  { value: 'bands', label: 'Pricing bands' },
  { value: 'services', label: 'Handling services' },
  { value: 'preview', label: 'Fee breakdown' },
  { value: 'capacity', label: 'Vehicle capacity' },
  { value: 'measurements', label: 'Measurements' },
] as const;
type Tab = (typeof CITY_SETUP_TABS)[number]['value'];

const PANELS: Record<Tab, ComponentType> = {
  approvals: CityApprovalsPanel,
  bands: DeliveryBandsPanel,
  services: HandlingServicesPanel,
  preview: FeeBreakdownPanel,
  capacity: VehicleCapacityPanel,
  measurements: MeasurementAlertsPanel,
};

/** All that decides what deliveries cost in any one city. */
export function CitySetupTabs() {
  const [tab, setTab] = useState<Tab>('approvals');
  const Panel = PANELS[tab];
  return (
    <Stack>
      <Card>
        <Section title="City delivery setup">
          <ChoiceButtons
            label="City delivery setup"
            options={CITY_SETUP_TABS}
            value={tab}
            onValueChange={setTab}
          />
        </Section>
      </Card>
      <Panel />
    </Stack>
  );
}
