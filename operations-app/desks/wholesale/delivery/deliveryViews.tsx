import type { ReactNode } from 'react';
import type { WholesaleAccess } from '../wholesaleAccess';
import { ConfigurationChecks } from './ConfigurationChecks';
import { DispatchSettings } from './DispatchSettings';
import { LateDeliveries } from './LateDeliveries';
import { WholesaleVehicles } from './WholesaleVehicles';

interface DeliveryView {
  /** The right that opens it. */
  key: 'overdue' | 'vehicles' | 'dispatch' | 'health';
  label: string;
  content: (access: WholesaleAccess) => ReactNode;
}

const DELIVERY_VIEWS: readonly DeliveryView[] = [
  { key: 'overdue', label: 'Late wholesaler deliveries', content: () => <LateDeliveries /> },
  {
    key: 'vehicles',
    label: 'Vehicles for wholesale',
    content: ({ decideVehicles }) => <WholesaleVehicles mayDecide={decideVehicles} />,
  },
  {
    key: 'dispatch',
    label: 'Dispatch settings',
    content: ({ saveDispatch }) => <DispatchSettings maySave={saveDispatch} />,
  },
  { key: 'health', label: 'Configuration checks', content: () => <ConfigurationChecks /> },
];

export const deliveryViews = (access: WholesaleAccess) =>
  DELIVERY_VIEWS.filter(({ key }) => access[key]);
