import { COVERAGE_DELAYS } from '../network/coverageDelays';
import { PARCEL_RULES } from '../network/parcelRules';
import { STATIONS } from '../network/stations';
import { ToolCards, type ToolSection } from '../ToolCards';
import { PARCEL_EXCEPTIONS } from './parcelExceptions';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0152_PARCELS: readonly ToolSection[] = [
  PARCEL_EXCEPTIONS,
  STATIONS,
  COVERAGE_DELAYS,
  PARCEL_RULES,
];

/** What happens to parcels on their way. It draws nothing for the tabs of other modules. */
export const Parcels0152Tab = ({ tab }: { tab: string }) => (
  <ToolCards ids="p0152-" sections={TABS_0152_PARCELS} tab={tab} />
);
