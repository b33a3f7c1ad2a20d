import type { ComponentType } from 'react';
import { TABS_0152, Trust0152Tab } from '../customers/shared/Trust0152Tab';
import { Policy0157Tab, TABS_0157 } from '../safetyTools/shared/Policy0157Tab';
import { TABS_0154 } from '../safetyTools/shared/Trust0154Tab';
import { TABS_0161, Trust0161Tab } from './compliance/Trust0161Tab';
import { TABS_0155, Trust0155Tab } from './incidents/Trust0155Tab';
import { Listing0160Tab, TABS_0160 } from './listings/Listing0160Tab';
import { OWN_TABS, OwnTab } from './own/OwnTab';
import { Parcels0152Tab, TABS_0152_PARCELS } from './parcels/Parcels0152Tab';
import { Returns0153Tab, TABS_0153 } from './returns/Returns0153Tab';
import { TABS_0150, Trust0150Tab } from './trade/Trust0150Tab';
import { TABS_0156, Transport0156Tab } from './transport/Transport0156Tab';

export interface ToolTab {
  key: string;
  label: string;
}

interface ToolModule {
  tabs: readonly ToolTab[];
  /** Built afresh for each of its tabs. Absent where the screen itself mounts what outlives its tab. */
  Tab?: ComponentType<{ tab: string }>;
}

/** Who serves which section. */
export const TOOL_MODULES: readonly ToolModule[] = [
  { tabs: OWN_TABS, Tab: OwnTab },
  { tabs: TABS_0150, Tab: Trust0150Tab },
  { tabs: TABS_0161, Tab: Trust0161Tab },
  { tabs: TABS_0152, Tab: Trust0152Tab },
  { tabs: TABS_0152_PARCELS, Tab: Parcels0152Tab },
  { tabs: TABS_0153, Tab: Returns0153Tab },
  { tabs: TABS_0154 },
  { tabs: TABS_0155, Tab: Trust0155Tab },
  { tabs: TABS_0156, Tab: Transport0156Tab },
  { tabs: TABS_0157, Tab: Policy0157Tab },
  { tabs: TABS_0160, Tab: Listing0160Tab },
];
