import type { Area } from './area';
import { accountSecurity } from './areas/accountSecurity';
import { advertisingBilling } from './areas/advertisingBilling';
import { alertSettings } from './areas/alertSettings';
import { applications } from './areas/applications';
import { assistant } from './areas/assistant';
import { assistantThreads } from './areas/assistantThreads';
import { csvExports } from './areas/csvExports';
import { eventDelivery } from './areas/eventDelivery';
import { geography } from './areas/geography';
import { help } from './areas/help';
import { launchReadiness } from './areas/launchReadiness';
import { merchantReopening } from './areas/merchantReopening';
import { myWork } from './areas/myWork';
import { operationsAdmins } from './areas/operationsAdmins';
import { orderChats } from './areas/orderChats';
import { orders } from './areas/orders';
import { orderTracking } from './areas/orderTracking';
import { partnerChats } from './areas/partnerChats';
import { performance } from './areas/performance';
import { profilePicture } from './areas/profilePicture';
import { recordTools } from './areas/recordTools';
import { referrals } from './areas/referrals';
import { riderOverrides } from './areas/riderOverrides';
import { signIn } from './areas/signIn';
import { stepUp } from './areas/stepUp';
import { workAlerts } from './areas/workAlerts';
import { workerChats } from './areas/workerChats';
import { workforce } from './areas/workforce';

/** Every area that the sandbox answers for. A new one needs its file and a line here. */
export const AREAS: Area[] = [
  accountSecurity,
  advertisingBilling,
  alertSettings,
  applications,
  assistant,
  assistantThreads,
  csvExports,
  eventDelivery,
  geography,
  help,
  launchReadiness,
  merchantReopening,
  myWork,
  operationsAdmins,
  orderChats,
  orders,
  orderTracking,
  partnerChats,
  performance,
  profilePicture,
  referrals,
  riderOverrides,
  signIn,
  stepUp,
  workAlerts,
  workerChats,
  workforce,
  // Last: a desk that keeps its own records decides them in its own file.
  recordTools,
];
