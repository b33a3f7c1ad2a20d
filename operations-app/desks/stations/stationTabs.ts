import type { IconName } from '@vemora/ui';
import type { ComponentType } from 'react';
import type { OperationsModule } from '../../api/vocabulary';
import type { WorkforceProfile } from '../../api/workforceProfile';
import { canUsePartnerModule } from '../../desk-kit/workspaceAccess';
import { HoursTab } from './HoursTab';
import { ComplianceTab } from './problems/ComplianceTab';
import { TransitTab } from './TransitTab';
import { VehiclesTab } from './vehicles/VehiclesTab';

export interface TabProps {
  /** The worker may set the hours that every station keeps. */
  canSetHours: boolean;
}

interface StationTab {
  /** What an address calls it. */
  key: string;
  label: string;
  icon: IconName;
  /** Any of them shows it. */
  modules: readonly OperationsModule[];
  Content: ComponentType<TabProps>;
}

const TABS: readonly StationTab[] = [
  {
    key: 'transit',
    label: 'Parcels on the way',
    icon: 'arrow-right',
    modules: ['PUDO_PARTNERS', 'DISPATCH'],
    Content: TransitTab,
  },
  {
    key: 'compliance',
    label: 'PUDO problems',
    icon: 'id-card',
    modules: ['PUDO_PARTNERS'],
    Content: ComplianceTab,
  },
  {
    key: 'hours',
    label: 'Required hours',
    icon: 'layers',
    modules: ['PUDO_PARTNERS'],
    Content: HoursTab,
  },
  {
    key: 'vehicles',
    label: 'Vehicles',
    icon: 'truck',
    modules: ['DELIVERY_PARTNERS'],
    Content: VehiclesTab,
  },
];

export const tabsFor = (profile: WorkforceProfile | undefined): StationTab[] =>
  TABS.filter(({ modules }) => modules.some((module) => canUsePartnerModule(profile, module)));

export const maySetHours = (profile: WorkforceProfile | undefined): boolean =>
  profile?.admin === true || profile?.title === 'CEO' || profile?.title === 'COUNTRY_CEO';
