import { type IconName, Screen, Tabs } from '@vemora/ui';
import type { ComponentType } from 'react';
import { ReasonField } from '../../desk-kit/decide/ReasonField';
import { useReason } from '../../desk-kit/decide/useReason';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { DeliveryCitiesTab } from './DeliveryCitiesTab';
import { RoutesTab } from './routes/RoutesTab';
import { wardRoutes } from './shared/wardRoutesRead';
import type { RouteTabProps } from './useRouteWrite';
import { VehiclesTab } from './VehiclesTab';

interface RouteTab {
  key: string;
  label: string;
  icon: IconName;
  Content: ComponentType<RouteTabProps>;
}

const ROUTES: RouteTab = { key: 'routes', label: 'Routes', icon: 'route', Content: RoutesTab };

const TABS: readonly RouteTab[] = [
  ROUTES,
  { key: 'vehicles', label: 'Vehicles', icon: 'truck', Content: VehiclesTab },
  { key: 'cities', label: 'Delivery cities', icon: 'layers', Content: DeliveryCitiesTab },
];

/** The routes inside cities on which parcels reach their PUDOs, and the vehicles on them. */
export function WardRoutes() {
  const { params, change } = usePlace('WardRoutes');
  const { key, label, Content } = TABS.find((one) => one.key === params.tab) ?? ROUTES;
  usePageTitle({ tab: label });
  const reason = useReason(3);
  return (
    <Screen
      title="PUDO routes"
      subtitle="Intracity routes for delivery to PUDO, the vehicles on them, and cities treated as one delivery city"
    >
      <Tabs
        accessibilityLabel="PUDO routes"
        tabs={TABS}
        active={key}
        onChange={(tab) => change({ tab, vehicleId: undefined })}
      />
      <ReasonField
        of={reason}
        id="ward-route-reason"
        label="Reason (recorded with every change on this screen)"
      />
      <DeskRead of={useRead(wardRoutes)} compact errorTitle="Couldn't load routes">
        {(data) => <Content data={data} reason={reason} />}
      </DeskRead>
    </Screen>
  );
}
