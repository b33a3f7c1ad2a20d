import { type IconName, Screen, Tabs } from '@vemora/ui';
import { type ComponentType, useState } from 'react';
import { ItemClasses } from './itemClasses/ItemClasses';
import { Parcels } from './parcels/Parcels';
import { Routes } from './routes/Routes';

interface IntercityTab {
  key: string;
  label: string;
  icon: IconName;
  Content: ComponentType;
}

export const INTERCITY_TABS: readonly IntercityTab[] = [
  { key: 'routes', label: 'Routes', icon: 'route', Content: Routes },
  { key: 'parcels', label: 'Parcels', icon: 'package-check', Content: Parcels },
  { key: 'classes', label: 'Item classes', icon: 'layers', Content: ItemClasses },
];

/** Transport between cities: where it runs, who carries what, and in which vehicles. */
export function Intercity() {
  const [active, setActive] = useState('routes');
  const { Content = Routes } = INTERCITY_TABS.find(({ key }) => key === active) ?? {};
  return (
    <Screen
      title="Intercity"
      subtitle="Supported routes, parcels between cities and what each vehicle may carry"
    >
      <Tabs
        accessibilityLabel="Intercity"
        tabs={INTERCITY_TABS}
        active={active}
        onChange={setActive}
      />
      <Content />
    </Screen>
  );
}
