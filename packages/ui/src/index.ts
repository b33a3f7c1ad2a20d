// The kit's public names, by module. Applications reach the kit through this list alone; its own
// modules refer to one another directly. A module listed by single names keeps the others private.

export { VemoraAccountFlow } from './account/AccountFlow';
export type { AppSessionAnswer, SignInAnswer, SignInSession } from './account/accountApi';
export { accountApi as vemoraAccountApi } from './account/accountApi';
export type { AccountKitConfig, AppCode, DeviceInfo } from './account/accountKit';
export { appDisplayName, configureAccountKit, isApiError } from './account/accountKit';
export { AccountNavProvider } from './account/accountNav';
export * from './account/authChallenges';
export { CompleteRegistration as VemoraCompleteRegistration } from './account/CompleteRegistration';
export { ConfirmGoogleLink as VemoraConfirmGoogleLink } from './account/ConfirmGoogleLink';
export { ContinueWithGoogle } from './account/google/ContinueWithGoogle';
export { GOOGLE_LINK_REQUIRED, GoogleLinkPanel, useGoogleLink } from './account/google/GoogleLink';
export {
  beginGoogle,
  dropGoogleReturn,
  googlePlatformSupported,
  googleReturnPending,
  isReturningToSignIn,
  onGoogleReturn,
  useGoogleReturn,
} from './account/google/googleReturn';
export { onboardingApi as vemoraOnboardingApi } from './account/onboardingApi';
export type { BusinessCategoryOption } from './account/onboardingRecords';
export { PasswordSecurity as VemoraPasswordSecurity } from './account/passwordSecurity/PasswordSecurity';
export { encodeUriValue, pathSegment } from './account/pathSegment';
export { captureReferralLink, clearReferralLink, pendingReferral } from './account/referralCapture';
export { normalizeConsumerRegistrationPhone as normalizePhoneInput } from './account/registrationRules';
export * from './account/ServerAddressSetting';
export { SignIn as VemoraSignInScreen } from './account/SignIn';
export { securitySettingsApi as vemoraSecurityApi } from './account/securitySettingsApi';
export * from './account/serverAddress';
export * from './account/sessionVault';
export * from './account/socialLink';
export {
  disableStaffPush,
  enableStaffPush,
  subscribeStaffNotificationTaps,
} from './account/staffPush';
export { TwoStepPrompt as VemoraTwoStepPrompt } from './account/TwoStepPrompt';
export { twoStepFrom } from './account/twoStep';
export { clearWorkerInvite, pendingWorkerInvite, setWorkerInvite } from './account/workerInvite';
export * from './alerts/notificationTargets';
export { type AlertPreference, StaffAlertSettings } from './alerts/StaffAlertSettings';
export { useStaffPush } from './alerts/useStaffPush';
export { PartnerApplicantHome } from './applications/PartnerApplicantHome';
export { PartnerApplicationEditor } from './applications/PartnerApplicationEditor';
export * from './assistant/AssistantAuthor';
export * from './assistant/assistantThreadApi';
export * from './assistant/PrimaryTabs';
export * from './assistant/RoleAssistantChat';
export * from './assistant/StaffAssistantThread';
export * from './assistant/StaffChatHistory';
export * from './assistant/speechInput';
export * from './branding/Logo';
export * from './chat/assistantName';
export * from './chat/ChatHistory';
export * from './chat/ChatSupportDialog';
export * from './chat/composer/ChatComposer';
export * from './chat/composer/ChatIconButton';
export * from './chat/fileLinks';
export * from './chat/human/chatApi';
export { CHAT_KIND_LABEL } from './chat/human/chatKinds';
export * from './chat/human/inbox/ChatInbox';
export type { SupportTopic } from './chat/human/inbox/SupportStartForm';
export type { ChatInboxAssistant } from './chat/human/inbox/useInboxReads';
export * from './chat/human/olderOutbox';
export * from './chat/human/replies/ReplyTemplatePicker';
export { appendChatReply, hasReplyGaps } from './chat/human/replies/replyRules';
export { isPermanentSendFailure } from './chat/human/sendFailure';
export * from './chat/human/thread/ChatThread';
export * from './chat/human/workspace/ChatWithButtons';
export * from './chat/human/workspace/ChatWorkspace';
export { makeHumanChatApi } from './chat/human/workspace/humanChatApi';
export { countWaitingMessages } from './chat/journal/countWaitingMessages';
export { drainClosedChatJournals } from './chat/journal/drainClosedChatJournals';
export type { OutboxMessage } from './chat/journal/outboxMessage';
export { Avatar, type AvatarKind, type AvatarProps } from './chat/list/Avatar';
export * from './chat/list/ConversationHeader';
export * from './chat/list/ConversationRow';
export * from './chat/MerchantChatNotice';
export * from './chat/messages/ChatBubble';
export { formatChatDay, formatChatTime } from './chat/messages/chatTime';
export * from './chat/messages/MessageList';
export * from './chat/messages/MessageScroller';
export type { ChatListMessage, MessageState } from './chat/messages/messageRows';
export * from './chat/messages/TypingIndicator';
export {
  type ChatPhoto,
  type ChatPhotoGate,
  type DraftPhoto,
  MAX_CHAT_PHOTOS,
} from './chat/photos/chatPhoto';
export * from './chat/photos/MessagePhotos';
export * from './chat/photos/PhotoAttachButton';
export * from './chat/photos/PhotoDraftStrip';
export * from './chat/photos/usePhotoDraft';
export * from './chat/policy/MessagingPolicyNotice';
export * from './chat/policy/messagingPolicy';
export * from './chat/profilePicture/ProfilePictureCard';
export {
  makeProfilePictureApi,
  type ProfilePicture,
  type ProfilePictureApi,
  type ProfilePictureUpload,
} from './chat/profilePicture/profilePictureApi';
export * from './chat/useChatDraft';
export * from './checkout/AssistedInstalments';
export * from './checkout/cardCheckout';
export { NamedAreaPicker } from './checkout/NamedAreaPicker';
export { placeText } from './checkout/placeText';
export * from './components/accent';
export * from './components/Badge';
export * from './components/Button';
export * from './components/Card';
export * from './components/ChoiceButtons';
export * from './components/ConfirmDialog';
export * from './components/InlineAlert';
export { focusRing, type Interaction, moveFocus } from './components/interaction';
export * from './components/KeyValueList';
export * from './components/ListGroup';
export * from './components/ListRow';
export { type Link, linkProps } from './components/link';
export * from './components/Modal';
export * from './components/NumberInput';
export * from './components/PageHeader';
export { Pressable } from './components/Pressable';
export * from './components/SearchField';
export * from './components/Select';
export { SendOnEnter } from './components/SendOnEnter';
export * from './components/StatCard';
export * from './components/Table';
export * from './components/Tabs';
export * from './components/Text';
export * from './components/TextInput';
export * from './components/TouchedRow';
export * from './format/campaignDiscount';
export * from './format/format';
export * from './handover/EnterHandoverPin';
export * from './handover/HandoverPanel';
export * from './handover/handoverApi';
export {
  captureHandoverPlace,
  type HandoverLocationSource,
  type HandoverPlace,
  setHandoverLocationSource,
} from './handover/handoverPlace';
export {
  HANDOVER_STATUS_LABEL,
  type HandoverCandidateGroup,
  type HandoverRecord,
  PARCEL_STATUS_LABEL,
} from './handover/handoverRecords';
export * from './handover/PickupQrCode';
export * from './handover/pickupQr';
export * from './handover/QrCode';
export * from './handover/ShowHandoverPin';
export * from './icons/Icon';
export * from './icons/iconForCategory';
export * from './icons/iconNames';
export * from './icons/WarningIcon';
export * from './layout/Arrange';
export * from './layout/breakpoints';
export { useFocusPlace } from './layout/focusPlace';
export * from './layout/Grid';
export { PageScrollContext } from './layout/pageScroll';
export * from './layout/Screen';
export * from './layout/ScreenContainer';
export * from './layout/ScrollPane';
export * from './layout/Section';
export * from './layout/SplitView';
export { ScreenInFront } from './layout/screenInFront';
export { scrolledByKeys } from './layout/scrollClearance';
export { useOwnWidth } from './layout/useOwnWidth';
export * from './listing/Campaign';
export * from './listing/CustomizationPicker';
export {
  type CustomizationOption,
  type CustomizationValue,
  customizationExtra,
  customizationProblem,
} from './listing/customization';
export type { ListingFacts } from './listing/factSections';
export * from './listing/ListingFactsPresentation';
export * from './listing/ListingGalleryPresentation';
export { ExploreMap } from './map/ExploreMap';
export { MapboxMap } from './map/MapboxMap';
export type { MapMarker } from './map/mapMarker';
export { mapboxTileUrl, mapsAvailable } from './map/mapTiles';
export {
  currentMapboxToken,
  publicMapboxToken,
  setMapboxPublicToken,
} from './map/mapToken';
export { fitMapView } from './map/mapView';
export { PlacePicker } from './map/PlacePicker';
export { type PlacePoint, validPlacePoint } from './map/placePoint';
export * from './media/CategorySearch';
export * from './media/pickImage';
export * from './media/pickVideo';
export * from './media/RemoteImage';
export * from './navigation/AssistantBackBar';
export * from './navigation/AssistantFab';
export * from './navigation/BottomNav';
export * from './navigation/floatingAssistant';
export * from './navigation/HeaderAction';
export * from './navigation/insets';
export * from './navigation/NavShell';
export * from './navigation/navColors';
export * from './navigation/navItem';
export * from './navigation/SideNav';
export * from './offline/actionQueue';
export { keyTurnsOfAllTabs } from './offline/keyTurns';
export * from './offline/LoadFailureBanner';
export * from './offline/networkMonitor';
export * from './offline/OfflineBanner';
export * from './offline/offlineSealer';
export * from './offline/offlineStorage';
export * from './offline/requestKey';
export * from './offline/retryBackoff';
export * from './offline/utf8';
export * from './offline/webOfflineKey';
export { BusinessCategoryGrid } from './onboarding/categories/BusinessCategoryGrid';
export { SelectedCategorySummary } from './onboarding/categories/SelectedCategorySummary';
export { ContactLine } from './onboarding/contacts/ContactLine';
export { InviteCodeField } from './onboarding/invitation/InviteCodeField';
export { PayoutFields } from './onboarding/payout/PayoutFields';
export { PropertyVisualButton } from './onboarding/propertyVisuals/PropertyVisualButton';
export {
  PROPERTY_DISCOVERY_VISUALS,
  propertyVisualKey,
} from './onboarding/propertyVisuals/propertyPictures';
export { DeliveryVehicleGlyph } from './onboarding/vehicles/DeliveryVehicleGlyph';
export * from './orders/OrderStatusLine';
export { ORDER_STEPS, type OrderAudience } from './orders/orderStates';
export * from './orders/orderStatus';
export * from './orders/StatusLine';
export { FacilityProfileEditor } from './partnerProfile/FacilityProfileEditor';
export { MerchantBusinessProfile } from './partnerProfile/MerchantBusinessProfile';
export { RiderProfileEditor } from './partnerProfile/RiderProfileEditor';
export * from './payments/ChoiceCard';
export * from './payments/FinancialAccounts';
export * from './payments/financialAccount';
export * from './payments/mayHaveGoneThrough';
export * from './payments/NoPayOnDeliveryNotice';
export * from './payments/PaymentMethodChoice';
export * from './payments/PaymentStatusBadge';
export * from './payments/PriceSummary';
export * from './payments/QuantityStepper';
export * from './payments/StepSection';
export { showPath } from './platform/addressBar';
export { useAnnouncement } from './platform/announce';
export * from './platform/appActivity';
export * from './platform/cipher';
export { copyText } from './platform/copyText';
export { withDeadline } from './platform/deadline';
export { hasMouse } from './platform/hasMouse';
export { installedAndroidVersion } from './platform/installedAndroidVersion';
export * from './platform/keyValueStore';
export * from './platform/kitFont';
export { largeStorage } from './platform/largeStorage';
export { openAddress } from './platform/openAddress';
export { openFoundAddress } from './platform/openFoundAddress';
export {
  ofThisTab,
  onWordFromOtherTabs,
  tabPerson,
  tellOtherTabs,
} from './platform/otherTabs';
export { useReducedMotion } from './platform/reducedMotion';
export * from './platform/secureStore';
export * from './platform/shareFile';
export { shareText } from './platform/shareText';
export * from './security/AppLockGate';
export * from './security/AppLockSettings';
export {
  appLockStatus,
  isAppLockEnabled,
  openDeviceSecuritySettings,
  setAppLockEnabled,
  unlockWithDevice,
} from './security/appLock';
export { APP_LOCK_REPLY, isAppLockRequest } from './security/appLockRequest';
export { FullScreenLayer } from './security/FullScreenLayer';
export * from './security/PatternGrid';
export * from './security/PinInput';
export * from './security/SecurityProvider';
export * from './security/SecuritySettings';
export * from './security/StepUpSheet';
export * from './security/sanitizePin';
export * from './security/securityApi';
export { useSecurityApi } from './security/securityContext';
export type { SecurityMethod } from './security/securityMethods';
export type * from './sellerCollection/collectionRecords';
export { SellerCollection } from './sellerCollection/SellerCollection';
export { statusTone } from './sellerCollection/statusTone';
export * from './states/EmptyState';
export * from './states/ErrorBoundary';
export * from './states/errorMessage';
export * from './states/LoadError';
export * from './states/LoadingSkeleton';
export * from './states/loadedLater';
export * from './states/MediaPlaceholder';
export * from './states/PartBoundary';
export * from './states/QueryState';
export * from './states/readFamilies';
export * from './states/SectionBoundary';
export * from './states/Skeleton';
export * from './states/useRetry';
export * from './store/TradeUnitPicker';
export * from './team/ManageUsers';
export * from './theme/colorMix';
export * from './theme/contrast';
export * from './theme/ThemeProvider';
export * from './theme/themes';
export * from './theme/tokens';
export { AppUpdateNotice } from './updates/AppUpdateNotice';
export { decideUpdate } from './updates/decideUpdate';
export { configureReleaseHosts, releaseManifestUrl } from './updates/releaseHosts';
export { useAppUpdate } from './updates/useAppUpdate';
export * from './wallet/partner/BdpInviteEarnCard';
export * from './wallet/partner/InviteEarnWallet';
export * from './wallet/partner/PartnerBdpEntry';
export * from './wallet/partner/PartnerReferralsCard';
export * from './wallet/partner/ReferralEarningsSummary';
export type { PayoutCardApi, PayoutSummary } from './wallet/payoutRecords';
export {
  MOBILE_MONEY_LIMIT_TEXT,
  payoutAmountProblem,
  withdrawalBreakdown,
} from './wallet/payoutRules';
export * from './wallet/RequestPayoutCard';
