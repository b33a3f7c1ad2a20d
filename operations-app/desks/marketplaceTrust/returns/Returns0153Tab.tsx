import { ToolCards, type ToolSection } from '../ToolCards';
import { DELAYS } from './delays';
import { PAYMENT_METHODS } from './paymentMethods';
import { RETURN_RULES } from './returnRules';
import { TRACKING_ISSUES } from './trackingIssues';

/** The tools of this module, for the tabs of the marketplace safety screen. */
export const TABS_0153: readonly ToolSection[] = [
  DELAYS,
  TRACKING_ISSUES,
  RETURN_RULES,
  PAYMENT_METHODS,
];

/** Late parcels, wrong records, and what holds for returns. It draws nothing for the tabs of other modules. */
export const Returns0153Tab = ({ tab }: { tab: string }) => (
  <ToolCards ids="r0153-" sections={TABS_0153} tab={tab} />
);
