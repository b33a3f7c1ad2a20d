import { Screen } from '@vemora/ui';
import { SupersededNotice } from '../../desk-kit/record/SupersededNotice';
import { CitySetupTabs } from '../pricing/shared/CitySetupTabs';
import { MultiLegOrders } from './MultiLegOrders';
import { RiderTelemetryPolicyPanel } from './policies/RiderTelemetryPolicyPanel';
import { UnreachablePolicyPanel } from './policies/UnreachablePolicyPanel';
import { VolumetricPolicyPanel } from './policies/VolumetricPolicyPanel';
import { DeliveryScheduleOpsPanel } from './shared/DeliveryScheduleOpsPanel';
import { DeliveryServicesOpsPanel } from './shared/DeliveryServicesOpsPanel';
import { PudoBatchTripsPanel } from './shared/PudoBatchTripsPanel';
import { PudoCollectionsBoard } from './shared/PudoCollectionsBoard';
import { PudoCollectionsPanel } from './shared/PudoCollectionsPanel';
import { RiderReleasesPanel } from './shared/RiderReleasesPanel';

/** The older view of the delivery network, with its rules and all that has no desk of its own. */
export const Network = () => (
  <Screen title="Network — multi-leg orders">
    <SupersededNotice current="Dispatch" label="Dispatch desk" what="Day-to-day delivery control" />
    <PudoCollectionsPanel />
    <PudoBatchTripsPanel />
    <RiderReleasesPanel />
    <PudoCollectionsBoard />
    <CitySetupTabs />
    <VolumetricPolicyPanel />
    <DeliveryServicesOpsPanel />
    <DeliveryScheduleOpsPanel />
    <UnreachablePolicyPanel />
    <RiderTelemetryPolicyPanel />
    <MultiLegOrders />
  </Screen>
);
