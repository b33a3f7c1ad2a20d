import type { Area } from './area';
import { accountSecurity } from './areas/accountSecurity';
import { accounts } from './areas/accounts';
import { addressChecks } from './areas/addressChecks';
import { advertising } from './areas/advertising';
import { advertisingBilling } from './areas/advertisingBilling';
import { affiliates } from './areas/affiliates';
import { agentAdmission } from './areas/agentAdmission';
import { agentApprovals } from './areas/agentApprovals';
import { alertSettings } from './areas/alertSettings';
import { applicationReview } from './areas/applicationReview';
import { applications } from './areas/applications';
import { assets } from './areas/assets';
import { assistant } from './areas/assistant';
import { assistantThreads } from './areas/assistantThreads';
import { businessDevelopmentPartner } from './areas/businessDevelopmentPartner';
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
import { compensation } from './areas/compensation';
import { complaints } from './areas/complaints';
import { compliance } from './areas/compliance';
import { csvExports } from './areas/csvExports';
import { customerAccounts } from './areas/customerAccounts';
import { customerGrowth } from './areas/customerGrowth';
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
import { financeRefunds } from './areas/financeRefunds';
import { fulfilment } from './areas/fulfilment';
import { geography } from './areas/geography';
import { governance } from './areas/governance';
import { handlingServices } from './areas/handlingServices';
import { handoffExceptions } from './areas/handoffExceptions';
import { handoverExceptions } from './areas/handoverExceptions';
import { help } from './areas/help';
import { identityReview } from './areas/identityReview';
import { instalments } from './areas/instalments';
import { inviteEarn } from './areas/inviteEarn';
import { itemClasses } from './areas/itemClasses';
import { itemReconciliation } from './areas/itemReconciliation';
import { itemReturns } from './areas/itemReturns';
import { launchReadiness } from './areas/launchReadiness';
import { leads } from './areas/leads';
import { listingAppeals } from './areas/listingAppeals';
import { liveMap } from './areas/liveMap';
import { logistics } from './areas/logistics';
import { manualOrders } from './areas/manualOrders';
import { measurements } from './areas/measurements';
import { merchantDelays } from './areas/merchantDelays';
import { merchantEnforcement } from './areas/merchantEnforcement';
import { merchantInvoices } from './areas/merchantInvoices';
import { merchantReopening } from './areas/merchantReopening';
import { merchantTools } from './areas/merchantTools';
import { multiLegOrders } from './areas/multiLegOrders';
import { myWork } from './areas/myWork';
import { operationsAdmins } from './areas/operationsAdmins';
import { orderChats } from './areas/orderChats';
import { orderRegister } from './areas/orderRegister';
import { orders } from './areas/orders';
import { orderTracking } from './areas/orderTracking';
import { paidPlacements } from './areas/paidPlacements';
import { parcelExceptions } from './areas/parcelExceptions';
import { partnerChats } from './areas/partnerChats';
import { partnerDesignations } from './areas/partnerDesignations';
import { partnerPayouts } from './areas/partnerPayouts';
import { partnerRegistry } from './areas/partnerRegistry';
import { partnerSupportChats } from './areas/partnerSupportChats';
import { paymentAlerts } from './areas/paymentAlerts';
import { payroll } from './areas/payroll';
import { performance } from './areas/performance';
import { personalSales } from './areas/personalSales';
import { personalSalesSetup } from './areas/personalSalesSetup';
import { platformEvents } from './areas/platformEvents';
import { policyVersions } from './areas/policyVersions';
import { posAudit } from './areas/posAudit';
import { productVideos } from './areas/productVideos';
import { profilePicture } from './areas/profilePicture';
import { pudoDeadlines } from './areas/pudoDeadlines';
import { pudoRuns } from './areas/pudoRuns';
import { recordTools } from './areas/recordTools';
import { recruitment } from './areas/recruitment';
import { recruitmentApplications } from './areas/recruitmentApplications';
import { recruitmentHiring } from './areas/recruitmentHiring';
import { recruitmentInterviews } from './areas/recruitmentInterviews';
import { recruitmentVacancies } from './areas/recruitmentVacancies';
import { referrals } from './areas/referrals';
import { refundDecisions } from './areas/refundDecisions';
import { refundQueue } from './areas/refundQueue';
import { refunds } from './areas/refunds';
import { restaurantPackaging } from './areas/restaurantPackaging';
import { returnRules } from './areas/returnRules';
import { rewards } from './areas/rewards';
import { riderAssignment } from './areas/riderAssignment';
import { risk } from './areas/risk';
import { riskFlags } from './areas/riskFlags';
import { safetyRecords } from './areas/safetyRecords';
import { scheduledTransport } from './areas/scheduledTransport';
import { shippingDefaults } from './areas/shippingDefaults';
import { shippingPolicy } from './areas/shippingPolicy';
import { shippingReview } from './areas/shippingReview';
import { signIn } from './areas/signIn';
import { stationSchedules } from './areas/stationSchedules';
import { stations } from './areas/stations';
import { stepUp } from './areas/stepUp';
import { support } from './areas/support';
import { supportRules } from './areas/supportRules';
import { trackingIssues } from './areas/trackingIssues';
import { tradeRules } from './areas/tradeRules';
import { treasury } from './areas/treasury';
import { uncollectedParcels } from './areas/uncollectedParcels';
import { usageReports } from './areas/usageReports';
import { vehicleCapacity } from './areas/vehicleCapacity';
import { vehicleEligibility } from './areas/vehicleEligibility';
import { wardDesk } from './areas/wardDesk';
import { wardRoutes } from './areas/wardRoutes';
import { wardZones } from './areas/wardZones';
import { wholesale } from './areas/wholesale';
import { wholesaleDelivery } from './areas/wholesaleDelivery';
import { wholesaleTerms } from './areas/wholesaleTerms';
import { wholesaleTraders } from './areas/wholesaleTraders';
import { workAlerts } from './areas/workAlerts';
import { workerChats } from './areas/workerChats';
import { workforce } from './areas/workforce';

/** Every area that the sandbox answers for. A new one needs its file and a line here. */
export const AREAS: Area[] = [
  // First: the orders placed there go on before any desk reads them.
  manualOrders,
  // Before the money records, at whose addresses it answers.
  itemReconciliation,
  accountSecurity,
  accounts,
  addressChecks,
  advertising,
  advertisingBilling,
  affiliates,
  agentAdmission,
  agentApprovals,
  alertSettings,
  applicationReview,
  applications,
  assets,
  assistant,
  assistantThreads,
  businessDevelopmentPartner,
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
  compensation,
  compliance,
  csvExports,
  customerAccounts,
  customerGrowth,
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
  financeRefunds,
  fulfilment,
  geography,
  governance,
  handlingServices,
  handoverExceptions,
  handoffExceptions,
  help,
  identityReview,
  inviteEarn,
  instalments,
  itemClasses,
  itemReturns,
  launchReadiness,
  leads,
  listingAppeals,
  liveMap,
  logistics,
  measurements,
  merchantEnforcement,
  merchantDelays,
  merchantInvoices,
  merchantReopening,
  merchantTools,
  multiLegOrders,
  myWork,
  operationsAdmins,
  orderChats,
  orderRegister,
  orders,
  orderTracking,
  paidPlacements,
  parcelExceptions,
  partnerChats,
  partnerDesignations,
  partnerPayouts,
  partnerRegistry,
  partnerSupportChats,
  paymentAlerts,
  payroll,
  performance,
  // First the one that says who may ask.
  personalSalesSetup,
  personalSales,
  platformEvents,
  policyVersions,
  posAudit,
  productVideos,
  profilePicture,
  pudoDeadlines,
  pudoRuns,
  recruitment,
  recruitmentApplications,
  recruitmentHiring,
  recruitmentInterviews,
  recruitmentVacancies,
  referrals,
  refundDecisions,
  refundQueue,
  refunds,
  restaurantPackaging,
  returnRules,
  rewards,
  riderAssignment,
  risk,
  riskFlags,
  safetyRecords,
  scheduledTransport,
  shippingDefaults,
  shippingPolicy,
  shippingReview,
  signIn,
  stations,
  stationSchedules,
  stepUp,
  support,
  supportRules,
  trackingIssues,
  tradeRules,
  treasury,
  uncollectedParcels,
  usageReports,
  vehicleCapacity,
  vehicleEligibility,
  wardDesk,
  wardRoutes,
  wardZones,
  wholesale,
  wholesaleDelivery,
  wholesaleTerms,
  wholesaleTraders,
  workAlerts,
  workerChats,
  workforce,
  // Last: a desk that keeps its own records decides them in its own file.
  recordTools,
];
