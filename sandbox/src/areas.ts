import type { Area } from './area';
import { accountSecurity } from './areas/accountSecurity';
import { accounts } from './areas/accounts/accounts';
import { addressChecks } from './areas/addresses/addressChecks';
import { fieldMapping } from './areas/addresses/fieldMapping';
import { advertising } from './areas/advertising/advertising';
import { affiliates } from './areas/affiliates/affiliates';
import { agentAdmission } from './areas/agents/agentAdmission';
import { agentApprovals } from './areas/agents/agentApprovals';
import { alertSettings } from './areas/alertSettings';
import { applicationReview } from './areas/applications/applicationReview';
import { leads } from './areas/applications/leads';
import { assets } from './areas/assets/assets';
import { catalogue } from './areas/catalogue/catalogue';
import { catalogueHealth } from './areas/catalogue/catalogueHealth';
import { catalogueRules } from './areas/catalogue/catalogueRules';
import { catalogueDiagnostics } from './areas/catalogueReview/catalogueDiagnostics';
import { catalogueProposals } from './areas/catalogueReview/catalogueProposals';
import { usageReports } from './areas/catalogueReview/usageReports';
import { categories } from './areas/categories/categories';
import { assistant } from './areas/chats/assistant';
import { assistantThreads } from './areas/chats/assistantThreads';
import { partnerChats } from './areas/chats/partnerChats';
import { workerChats } from './areas/chats/workerChats';
import { commandCenter } from './areas/commandCenter/commandCenter';
import { compensation } from './areas/compensation/compensation';
import { customerGrowth } from './areas/customerGrowth/customerGrowth';
import { customerAccounts } from './areas/customers/customerAccounts';
import { rewards } from './areas/customers/rewards';
import { dispatch } from './areas/dispatch/dispatch';
import { handoverExceptions } from './areas/dispatch/handoverExceptions';
import { riderAssignment } from './areas/dispatch/riderAssignment';
import { disputes } from './areas/disputes/disputes';
import { finance } from './areas/finance/finance';
import { financeRefunds } from './areas/finance/financeRefunds';
import { itemReconciliation } from './areas/finance/itemReconciliation';
import { merchantInvoices } from './areas/finance/merchantInvoices';
import { partnerPayouts } from './areas/finance/partnerPayouts';
import { posAudit } from './areas/finance/posAudit';
import { fulfilment } from './areas/fulfilment/fulfilment';
import { cityReadiness } from './areas/geography/cityReadiness';
import { geography } from './areas/geography/geography';
import { wardZones } from './areas/geography/wardZones';
import { help } from './areas/help/help';
import { identityReview } from './areas/identity/identityReview';
import { instalments } from './areas/instalments/instalments';
import { itemClasses } from './areas/intercity/itemClasses';
import { businessDevelopmentPartner } from './areas/inviteEarn/businessDevelopmentPartner';
import { inviteEarn } from './areas/inviteEarn/inviteEarn';
import { liveMap } from './areas/liveMap/liveMap';
import { logistics } from './areas/logistics/logistics';
import { compliance } from './areas/marketplaceTrust/compliance';
import { listingAppeals } from './areas/marketplaceTrust/listingAppeals';
import { merchantEnforcement } from './areas/marketplaceTrust/merchantEnforcement';
import { parcelExceptions } from './areas/marketplaceTrust/parcelExceptions';
import { returnRules } from './areas/marketplaceTrust/returnRules';
import { safetyRecords } from './areas/marketplaceTrust/safetyRecords';
import { scheduledTransport } from './areas/marketplaceTrust/scheduledTransport';
import { stationSchedules } from './areas/marketplaceTrust/stationSchedules';
import { trackingIssues } from './areas/marketplaceTrust/trackingIssues';
import { tradeRules } from './areas/marketplaceTrust/tradeRules';
import { merchantTools } from './areas/merchants/merchantTools';
import { chatModeration } from './areas/messagingModeration/chatModeration';
import { commerceProtection } from './areas/messagingModeration/commerceProtection';
import { productVideos } from './areas/messagingModeration/productVideos';
import { myWork } from './areas/myWork';
import { deliveryPolicies } from './areas/network/deliveryPolicies';
import { deliveryRules } from './areas/network/deliveryRules';
import { multiLegOrders } from './areas/network/multiLegOrders';
import { pudoDeadlines } from './areas/network/pudoDeadlines';
import { pudoRuns } from './areas/network/pudoRuns';
import { uncollectedParcels } from './areas/network/uncollectedParcels';
import { manualOrders } from './areas/orders/manualOrders';
import { merchantReopening } from './areas/orders/merchantReopening';
import { orderChats } from './areas/orders/orderChats';
import { orderRegister } from './areas/orders/orderRegister';
import { orders } from './areas/orders/orders';
import { orderTracking } from './areas/orders/orderTracking';
import { partnerDesignations } from './areas/partners/partnerDesignations';
import { partnerRegistry } from './areas/partners/partnerRegistry';
import { payroll } from './areas/payroll/payroll';
import { performance } from './areas/performance/performance';
import { personalSales } from './areas/personalSales/personalSales';
import { personalSalesSetup } from './areas/personalSales/personalSalesSetup';
import { paymentAlerts } from './areas/policy/paymentAlerts';
import { policyVersions } from './areas/policy/policyVersions';
import { supportRules } from './areas/policy/supportRules';
import { cityApprovals } from './areas/pricing/cityApprovals';
import { deliveryBands } from './areas/pricing/deliveryBands';
import { deliveryRates } from './areas/pricing/deliveryRates';
import { feePreview } from './areas/pricing/feePreview';
import { handlingServices } from './areas/pricing/handlingServices';
import { measurements } from './areas/pricing/measurements';
import { vehicleCapacity } from './areas/pricing/vehicleCapacity';
import { profilePicture } from './areas/profilePicture';
import { paidPlacements } from './areas/promotions/paidPlacements';
import { platformEvents } from './areas/promotions/platformEvents';
import { recordTools } from './areas/recordTools';
import { recruitment } from './areas/recruitment/recruitment';
import { recruitmentApplications } from './areas/recruitment/recruitmentApplications';
import { recruitmentHiring } from './areas/recruitment/recruitmentHiring';
import { recruitmentInterviews } from './areas/recruitment/recruitmentInterviews';
import { recruitmentVacancies } from './areas/recruitment/recruitmentVacancies';
import { referrals } from './areas/referrals';
import { refundQueue } from './areas/refunds/refundQueue';
import { refunds } from './areas/refunds/refunds';
import { itemReturns } from './areas/returns/itemReturns';
import { handoffExceptions } from './areas/risk/handoffExceptions';
import { merchantDelays } from './areas/risk/merchantDelays';
import { risk } from './areas/risk/risk';
import { riskFlags } from './areas/risk/riskFlags';
import { deliveryGovernance } from './areas/safetyTools/deliveryGovernance';
import { disputeCases } from './areas/safetyTools/disputeCases';
import { governance } from './areas/safetyTools/governance';
import { refundDecisions } from './areas/safetyTools/refundDecisions';
import { advertisingBilling } from './areas/settings/advertisingBilling';
import { csvExports } from './areas/settings/csvExports';
import { eventDelivery } from './areas/settings/eventDelivery';
import { launchReadiness } from './areas/settings/launchReadiness';
import { operationsAdmins } from './areas/settings/operationsAdmins';
import { restaurantPackaging } from './areas/shipping/restaurantPackaging';
import { shippingDefaults } from './areas/shipping/shippingDefaults';
import { shippingPolicy } from './areas/shipping/shippingPolicy';
import { shippingReview } from './areas/shipping/shippingReview';
import { signIn } from './areas/signIn';
import { staffApplications } from './areas/staffApplications';
import { stations } from './areas/stations/stations';
import { vehicleEligibility } from './areas/stations/vehicleEligibility';
import { stepUp } from './areas/stepUp';
import { partnerSupportChats } from './areas/support/partnerSupportChats';
import { support } from './areas/support/support';
import { treasury } from './areas/treasury/treasury';
import { wardDesk } from './areas/wardDesk/wardDesk';
import { wardRoutes } from './areas/wardRoutes/wardRoutes';
import { wholesale } from './areas/wholesale/wholesale';
import { wholesaleDelivery } from './areas/wholesale/wholesaleDelivery';
import { wholesaleTerms } from './areas/wholesale/wholesaleTerms';
import { wholesaleTraders } from './areas/wholesale/wholesaleTraders';
import { workAlerts } from './areas/workAlerts';
import { workforce } from './areas/workers/workforce';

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
  disputes,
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
  staffApplications,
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
