import type { Area } from './area';
import { accountSecurity } from './areas/accountSecurity';
import { advertisingBilling } from './areas/advertisingBilling';
import { alertSettings } from './areas/alertSettings';
import { applications } from './areas/applications';
import { assistant } from './areas/assistant';
import { assistantThreads } from './areas/assistantThreads';
import { commandCenter } from './areas/commandCenter';
import { csvExports } from './areas/csvExports';
import { deliveryBands } from './areas/deliveryBands';
import { deliveryRates } from './areas/deliveryRates';
import { deliveryRules } from './areas/deliveryRules';
import { dispatch } from './areas/dispatch';
import { eventDelivery } from './areas/eventDelivery';
import { fulfilment } from './areas/fulfilment';
import { geography } from './areas/geography';
import { handoverExceptions } from './areas/handoverExceptions';
import { help } from './areas/help';
import { itemClasses } from './areas/itemClasses';
import { launchReadiness } from './areas/launchReadiness';
import { liveMap } from './areas/liveMap';
import { logistics } from './areas/logistics';
import { manualOrders } from './areas/manualOrders';
import { measurements } from './areas/measurements';
import { merchantReopening } from './areas/merchantReopening';
import { myWork } from './areas/myWork';
import { operationsAdmins } from './areas/operationsAdmins';
import { orderChats } from './areas/orderChats';
import { orderRegister } from './areas/orderRegister';
import { orders } from './areas/orders';
import { orderTracking } from './areas/orderTracking';
import { partnerChats } from './areas/partnerChats';
import { partnerSupportChats } from './areas/partnerSupportChats';
import { performance } from './areas/performance';
import { profilePicture } from './areas/profilePicture';
import { recordTools } from './areas/recordTools';
import { referrals } from './areas/referrals';
import { riderAssignment } from './areas/riderAssignment';
import { signIn } from './areas/signIn';
import { stations } from './areas/stations';
import { stepUp } from './areas/stepUp';
import { support } from './areas/support';
import { vehicleCapacity } from './areas/vehicleCapacity';
import { vehicleEligibility } from './areas/vehicleEligibility';
import { wardRoutes } from './areas/wardRoutes';
import { workAlerts } from './areas/workAlerts';
import { workerChats } from './areas/workerChats';
import { workforce } from './areas/workforce';

/** Every area that the sandbox answers for. A new one needs its file and a line here. */
export const AREAS: Area[] = [
  // First: the orders placed there go on before any desk reads them.
  manualOrders,
  accountSecurity,
  advertisingBilling,
  alertSettings,
  applications,
  assistant,
  assistantThreads,
  commandCenter,
  csvExports,
  deliveryBands,
  deliveryRates,
  deliveryRules,
  dispatch,
  eventDelivery,
  fulfilment,
  geography,
  handoverExceptions,
  help,
  itemClasses,
  launchReadiness,
  liveMap,
  logistics,
  measurements,
  merchantReopening,
  myWork,
  operationsAdmins,
  orderChats,
  orderRegister,
  orders,
  orderTracking,
  partnerChats,
  partnerSupportChats,
  performance,
  profilePicture,
  referrals,
  riderAssignment,
  signIn,
  stations,
  stepUp,
  support,
  vehicleCapacity,
  vehicleEligibility,
  wardRoutes,
  workAlerts,
  workerChats,
  workforce,
  // Last: a desk that keeps its own records decides them in its own file.
  recordTools,
];
