import type { Area } from './area';
import { accountSecurity } from './areas/accountSecurity';
import { addressChecks } from './areas/addressChecks';
import { advertising } from './areas/advertising';
import { advertisingBilling } from './areas/advertisingBilling';
import { alertSettings } from './areas/alertSettings';
import { applications } from './areas/applications';
import { assistant } from './areas/assistant';
import { assistantThreads } from './areas/assistantThreads';
import { catalogue } from './areas/catalogue';
import { catalogueDiagnostics } from './areas/catalogueDiagnostics';
import { catalogueHealth } from './areas/catalogueHealth';
import { catalogueProposals } from './areas/catalogueProposals';
import { catalogueRules } from './areas/catalogueRules';
import { categories } from './areas/categories';
import { chatModeration } from './areas/chatModeration';
import { cityApprovals } from './areas/cityApprovals';
import { cityReadiness } from './areas/cityReadiness';
import { commandCenter } from './areas/commandCenter';
import { commerceProtection } from './areas/commerceProtection';
import { complaints } from './areas/complaints';
import { csvExports } from './areas/csvExports';
import { customerAccounts } from './areas/customerAccounts';
import { deliveryBands } from './areas/deliveryBands';
import { deliveryGovernance } from './areas/deliveryGovernance';
import { deliveryPolicies } from './areas/deliveryPolicies';
import { deliveryRates } from './areas/deliveryRates';
import { deliveryRules } from './areas/deliveryRules';
import { dispatch } from './areas/dispatch';
import { disputeCases } from './areas/disputeCases';
import { eventDelivery } from './areas/eventDelivery';
import { feePreview } from './areas/feePreview';
import { fieldMapping } from './areas/fieldMapping';
import { finance } from './areas/finance';
import { fulfilment } from './areas/fulfilment';
import { geography } from './areas/geography';
import { governance } from './areas/governance';
import { handlingServices } from './areas/handlingServices';
import { handoffExceptions } from './areas/handoffExceptions';
import { handoverExceptions } from './areas/handoverExceptions';
import { help } from './areas/help';
import { itemClasses } from './areas/itemClasses';
import { itemReturns } from './areas/itemReturns';
import { launchReadiness } from './areas/launchReadiness';
import { liveMap } from './areas/liveMap';
import { logistics } from './areas/logistics';
import { manualOrders } from './areas/manualOrders';
import { measurements } from './areas/measurements';
import { merchantDelays } from './areas/merchantDelays';
import { merchantEnforcement } from './areas/merchantEnforcement';
import { merchantInvoices } from './areas/merchantInvoices';
import { merchantReopening } from './areas/merchantReopening';
import { multiLegOrders } from './areas/multiLegOrders';
import { myWork } from './areas/myWork';
import { operationsAdmins } from './areas/operationsAdmins';
import { orderChats } from './areas/orderChats';
import { orderRegister } from './areas/orderRegister';
import { orders } from './areas/orders';
import { orderTracking } from './areas/orderTracking';
import { paidPlacements } from './areas/paidPlacements';
import { partnerChats } from './areas/partnerChats';
import { partnerSupportChats } from './areas/partnerSupportChats';
import { paymentAlerts } from './areas/paymentAlerts';
import { performance } from './areas/performance';
import { platformEvents } from './areas/platformEvents';
import { policyVersions } from './areas/policyVersions';
import { posAudit } from './areas/posAudit';
import { productVideos } from './areas/productVideos';
import { profilePicture } from './areas/profilePicture';
import { pudoDeadlines } from './areas/pudoDeadlines';
import { pudoRuns } from './areas/pudoRuns';
import { recordTools } from './areas/recordTools';
import { referrals } from './areas/referrals';
import { refundDecisions } from './areas/refundDecisions';
import { refunds } from './areas/refunds';
import { restaurantPackaging } from './areas/restaurantPackaging';
import { rewards } from './areas/rewards';
import { riderAssignment } from './areas/riderAssignment';
import { risk } from './areas/risk';
import { riskFlags } from './areas/riskFlags';
import { shippingDefaults } from './areas/shippingDefaults';
import { shippingPolicy } from './areas/shippingPolicy';
import { shippingReview } from './areas/shippingReview';
import { signIn } from './areas/signIn';
import { stations } from './areas/stations';
import { stepUp } from './areas/stepUp';
import { support } from './areas/support';
import { supportRules } from './areas/supportRules';
import { uncollectedParcels } from './areas/uncollectedParcels';
import { usageReports } from './areas/usageReports';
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
  catalogue,
  catalogueDiagnostics,
  catalogueHealth,
  catalogueProposals,
  catalogueRules,
  categories,
  chatModeration,
  cityApprovals,
  cityReadiness,
  commandCenter,
  commerceProtection,
  complaints,
  csvExports,
  customerAccounts,
  deliveryBands,
  deliveryGovernance,
  deliveryPolicies,
  deliveryRates,
  deliveryRules,
  dispatch,
  disputeCases,
  eventDelivery,
  feePreview,
  fieldMapping,
  finance,
  fulfilment,
  geography,
  governance,
  handlingServices,
  handoverExceptions,
  handoffExceptions,
  help,
  itemClasses,
  itemReturns,
  launchReadiness,
  liveMap,
  logistics,
  measurements,
  merchantEnforcement,
  merchantDelays,
  merchantInvoices,
  merchantReopening,
  multiLegOrders,
  myWork,
  operationsAdmins,
  orderChats,
  orderRegister,
  orders,
  orderTracking,
  paidPlacements,
  partnerChats,
  partnerSupportChats,
  paymentAlerts,
  performance,
  platformEvents,
  policyVersions,
  posAudit,
  productVideos,
  profilePicture,
  pudoDeadlines,
  pudoRuns,
  referrals,
  refundDecisions,
  refunds,
  restaurantPackaging,
  rewards,
  riderAssignment,
  risk,
  riskFlags,
  shippingDefaults,
  shippingPolicy,
  shippingReview,
  signIn,
  stations,
  stepUp,
  support,
  supportRules,
  uncollectedParcels,
  usageReports,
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
