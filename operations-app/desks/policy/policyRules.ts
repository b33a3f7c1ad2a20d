import type { ComponentType } from 'react';
import { VemoraAdsPanel } from '../advertising/shared/VemoraAdsPanel';
import { CityApprovalsPanel } from '../pricing/shared/CityApprovalsPanel';
import { DeliveryBandsPanel } from '../pricing/shared/DeliveryBandsPanel';
import { DeliveryRatesPanel } from '../pricing/shared/DeliveryRatesPanel';
import { MeasurementAlertsPanel } from '../pricing/shared/MeasurementAlertsPanel';
import { VehicleCapacityPanel } from '../pricing/shared/VehicleCapacityPanel';
import { PaidPlacementPanel } from '../promotions/shared/PaidPlacementPanel';
import { PlatformCampaignsPanel } from '../promotions/shared/PlatformCampaignsPanel';
import { ShippingPolicyPanel } from '../shipping/shared/ShippingPolicyPanel';
import { FullRefundPolicyPanel } from './money/FullRefundPolicyPanel';
import { PaymentAlertsPanel } from './money/PaymentAlertsPanel';
import { AutomationsPanel } from './support/AutomationsPanel';
import { SupportTimersPanel } from './support/SupportTimersPanel';
import { AgentPolicyPanel } from './versions/AgentPolicyPanel';
import { CommissionPolicyPanel } from './versions/CommissionPolicyPanel';

export interface PolicyRule {
  /** What an address calls it. */
  key: string;
  label: string;
  Panel: ComponentType;
}

/** The marketplace's rules and settings, in the order in which they are listed. */
export const POLICY_RULES: readonly PolicyRule[] = [
  { key: 'commission', label: 'Commission', Panel: CommissionPolicyPanel },
  { key: 'agent', label: 'Agent auto-approve', Panel: AgentPolicyPanel },
  { key: 'delivery-rates', label: 'Delivery rates', Panel: DeliveryRatesPanel },
  { key: 'delivery-bands', label: 'Pricing bands', Panel: DeliveryBandsPanel },
  { key: 'vehicle-capacity', label: 'Vehicle capacity', Panel: VehicleCapacityPanel },
  { key: 'measurements', label: 'Measurements', Panel: MeasurementAlertsPanel },
  { key: 'shipping', label: 'Shipping', Panel: ShippingPolicyPanel },
  { key: 'city-approvals', label: 'City approvals', Panel: CityApprovalsPanel },
  { key: 'paid-placements', label: 'Sponsored placement', Panel: PaidPlacementPanel },
  { key: 'vemora-ads', label: 'Vemora Ads', Panel: VemoraAdsPanel },
  { key: 'platform-campaigns', label: 'Platform campaigns', Panel: PlatformCampaignsPanel },
  { key: 'refund-approval', label: 'Full refund approval', Panel: FullRefundPolicyPanel },
  { key: 'support-timers', label: 'Support timers', Panel: SupportTimersPanel },
  { key: 'automations', label: 'Automations', Panel: AutomationsPanel },
  { key: 'payment-alerts', label: 'Payment alerts', Panel: PaymentAlertsPanel },
];
