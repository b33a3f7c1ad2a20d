import { Screen } from '@vemora/ui';
import { SupersededNotice } from '../../desk-kit/record/SupersededNotice';
import { CitySetupTabs } from '../pricing/shared/CitySetupTabs';
import { DeliveryScheduleOpsPanel } from './deliveryRules/DeliveryScheduleOpsPanel';
import { DeliveryServicesOpsPanel } from './deliveryRules/DeliveryServicesOpsPanel';
import { MultiLegOrders } from './MultiLegOrders';
import { PudoBatchTripsPanel } from './PudoBatchTripsPanel';
import { RiderTelemetryPolicyPanel } from './policies/RiderTelemetryPolicyPanel';
import { UnreachablePolicyPanel } from './policies/UnreachablePolicyPanel';
import { VolumetricPolicyPanel } from './policies/VolumetricPolicyPanel';
import { RiderReleasesPanel } from './riderReleases/RiderReleasesPanel';
import { PudoCollectionsBoard } from './uncollectedParcels/PudoCollectionsBoard';
import { PudoCollectionsPanel } from './uncollectedParcels/PudoCollectionsPanel';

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
