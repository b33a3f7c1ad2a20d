import { type IconName, Screen, Tabs } from '@vemora/ui';
import type { ComponentType } from 'react';
import { usePageTitle } from '../../desk-kit/place/usePageTitle';
import { usePlace } from '../../desk-kit/place/usePlace';
import { ItemClasses } from './itemClasses/ItemClasses';
import { Parcels } from './parcels/Parcels';
import { Routes } from './routes/Routes';

interface IntercityTab {
  key: string;
  label: string;
  icon: IconName;
  Content: ComponentType;
}

const ROUTES: IntercityTab = { key: 'routes', label: 'Routes', icon: 'route', Content: Routes };

export const INTERCITY_TABS: readonly IntercityTab[] = [
  ROUTES,
  { key: 'parcels', label: 'Parcels', icon: 'package-check', Content: Parcels },
  { key: 'classes', label: 'Item classes', icon: 'layers', Content: ItemClasses },
];

/** Transport between cities: where it runs, who carries what, and in which vehicles. */
export function Intercity() {
  const { params, change } = usePlace('Intercity');
  const { key, label, Content } = INTERCITY_TABS.find((one) => one.key === params.tab) ?? ROUTES;
  usePageTitle({ tab: label });
  return (
    <Screen
      title="Intercity"
      subtitle="Supported routes, parcels between cities and what each vehicle may carry"
    >
      <Tabs
        accessibilityLabel="Intercity"
        tabs={INTERCITY_TABS}
        active={key}
        onChange={(tab) => change({ tab })}
      />
      <Content />
    </Screen>
  );
}
