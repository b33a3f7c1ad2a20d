import type { Area } from './area';
import { accountSecurity } from './areas/accountSecurity';
import { addressChecks } from './areas/addressChecks';
import { advertising } from './areas/advertising';
import { advertisingBilling } from './areas/advertisingBilling';
import { alertSettings } from './areas/alertSettings';
import { applications } from './areas/applications';
import { assistant } from './areas/assistant';
import { assistantThreads } from './areas/assistantThreads';
import { cityApprovals } from './areas/cityApprovals';
import { cityReadiness } from './areas/cityReadiness';
import { commandCenter } from './areas/commandCenter';
import { csvExports } from './areas/csvExports';
import { deliveryBands } from './areas/deliveryBands';
import { deliveryPolicies } from './areas/deliveryPolicies';
import { deliveryRates } from './areas/deliveryRates';
import { deliveryRules } from './areas/deliveryRules';
import { dispatch } from './areas/dispatch';
import { eventDelivery } from './areas/eventDelivery';
import { feePreview } from './areas/feePreview';
import { fieldMapping } from './areas/fieldMapping';
import { fulfilment } from './areas/fulfilment';
import { geography } from './areas/geography';
import { handlingServices } from './areas/handlingServices';
import { handoverExceptions } from './areas/handoverExceptions';
import { help } from './areas/help';
import { itemClasses } from './areas/itemClasses';
import { launchReadiness } from './areas/launchReadiness';
import { liveMap } from './areas/liveMap';
import { logistics } from './areas/logistics';
import { manualOrders } from './areas/manualOrders';
import { measurements } from './areas/measurements';
import { merchantReopening } from './areas/merchantReopening';
import { multiLegOrders } from './areas/multiLegOrders';
import { myWork } from './areas/myWork';
import { operationsAdmins } from './areas/operationsAdmins';
import { orderChats } from './areas/orderChats';
import { orderRegister } from './areas/orderRegister';
import { orders } from './areas/orders';
import { orderTracking } from './areas/orderTracking';
import { partnerChats } from './areas/partnerChats';
import { partnerSupportChats } from './areas/partnerSupportChats';
import { paymentAlerts } from './areas/paymentAlerts';
import { performance } from './areas/performance';
import { policyVersions } from './areas/policyVersions';
import { profilePicture } from './areas/profilePicture';
import { pudoDeadlines } from './areas/pudoDeadlines';
import { pudoRuns } from './areas/pudoRuns';
import { recordTools } from './areas/recordTools';
import { referrals } from './areas/referrals';
import { restaurantPackaging } from './areas/restaurantPackaging';
import { riderAssignment } from './areas/riderAssignment';
import { shippingDefaults } from './areas/shippingDefaults';
import { shippingPolicy } from './areas/shippingPolicy';
import { shippingReview } from './areas/shippingReview';
import { signIn } from './areas/signIn';
import { stations } from './areas/stations';
import { stepUp } from './areas/stepUp';
import { support } from './areas/support';
import { supportRules } from './areas/supportRules';
import { uncollectedParcels } from './areas/uncollectedParcels';
import { vehicleCapacity } from './areas/vehicleCapacity';
import { vehicleEligibility } from './areas/vehicleEligibility';
import { wardRoutes } from './areas/wardRoutes';
import { wardZones } from './areas/wardZones';
import { workAlerts } from './areas/workAlerts';
import { workerChats } from './areas/workerChats';
import { workforce } from './areas/workforce';

/** Every area that the sandbox answers for. A new one needs its file and a line here. */
export const AREAS: Area[] = [
  // First: the orders placed there go on before any desk reads them.
  manualOrders,
  accountSecurity,
  addressChecks,
  advertising,
  advertisingBilling,
  alertSettings,
  applications,
  assistant,
  assistantThreads,
  cityApprovals,
  cityReadiness,
  commandCenter,
  csvExports,
  deliveryBands,
  deliveryPolicies,
  deliveryRates,
  deliveryRules,
  dispatch,
  eventDelivery,
  feePreview,
  fieldMapping,
  fulfilment,
  geography,
  handlingServices,
  handoverExceptions,
  help,
  itemClasses,
  launchReadiness,
  liveMap,
  logistics,
  measurements,
  merchantReopening,
  multiLegOrders,
  myWork,
  operationsAdmins,
  orderChats,
  orderRegister,
  orders,
  orderTracking,
  partnerChats,
  partnerSupportChats,
  paymentAlerts,
  performance,
  policyVersions,
  profilePicture,
  pudoDeadlines,
  pudoRuns,
  referrals,
  restaurantPackaging,
  riderAssignment,
  shippingDefaults,
  shippingPolicy,
  shippingReview,
  signIn,
  stations,
  stepUp,
  support,
  supportRules,
  uncollectedParcels,
  vehicleCapacity,
  vehicleEligibility,
  wardRoutes,
  wardZones,
  workAlerts,
  workerChats,
  workforce,
  // Last: a desk that keeps its own records decides them in its own file.
  recordTools,
];
