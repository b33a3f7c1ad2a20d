// The kit's public names. Applications reach the kit through this list alone; its own modules refer
// to one another directly. A name that stands higher in the list is never replaced by a lower one.

// export { useReducedMotion } from './platform/reducedMotion';
// export { configureAccountKit, isApiError, appDisplayName } from './account/accountKit';
// export { AccountNavProvider } from './account/accountNav';
// export {
//   accountApi as vemoraAccountApi,
//   onboardingApi as vemoraOnboardingApi,
//   securitySettingsApi as vemoraSecurityApi,
// } from './account/accountApi';
// export { VemoraAccountFlow } from './account/AccountFlow';
// export { SignIn as VemoraSignInScreen } from './account/SignIn';
// export { TwoStepPrompt as VemoraTwoStepPrompt, twoStepFrom } from './account/TwoStepPrompt';
// export { CompleteRegistration as VemoraCompleteRegistration } from './account/CompleteRegistration';
// export { ConfirmGoogleLink as VemoraConfirmGoogleLink } from './account/ConfirmGoogleLink';
// export { clearWorkerInvite, pendingWorkerInvite, setWorkerInvite } from './account/workerInvite';
// export { captureReferralLink, clearReferralLink, pendingReferral } from './account/referralCapture';
// export { ContinueWithGoogle } from './account/google/ContinueWithGoogle';
// export {
//   beginGoogle,
//   googlePlatformSupported,
//   googleReturnPending,
//   onGoogleReturn,
//   useGoogleReturn,
// } from './account/google/googleReturn';
// export { GOOGLE_LINK_REQUIRED, GoogleLinkPanel, useGoogleLink } from './account/google/GoogleLink';
// export { disableStaffPush, enableStaffPush, subscribeStaffNotificationTaps } from './account/staffPush';
// export { normalizeConsumerRegistrationPhone as normalizePhoneInput } from './account/registrationRules';

// export * from './components/Button';
// export * from './components/Badge';
// export * from './components/InlineAlert';
// export * from './components/Card';
// export * from './components/PageHeader';
// export * from './components/TextInput';
// export * from './components/NumberInput';
// export * from './components/Select';
// export * from './components/Table';
// export * from './components/Tabs';
// export * from './components/ConfirmDialog';
// export * from './components/Modal';
export * from './chat/fileLinks';
// export * from './offline/networkMonitor';
// export * from './offline/offlineStorage';
// export * from './offline/offlineSealer';
// export * from './icons/Icon';
// export * from './icons/iconNames';
// export * from './icons/iconForCategory';
export * from './components/Text';
export * from './theme/colorMix';
export * from './theme/contrast';
export * from './theme/ThemeProvider';
export * from './theme/themes';
// export * from './icons/WarningIcon';
// export * from './account/serverAddress';
// export * from './account/authChallenges';
// export * from './format/format';
export * from './theme/tokens';

// export * from './branding/Logo';
// export * from './states/EmptyState';
// export * from './states/Skeleton';
// export * from './states/MediaPlaceholder';
// export * from './navigation/navColors';
// export * from './navigation/SideNav';
// export * from './navigation/BottomNav';
// export * from './navigation/NavShell';
// export * from './navigation/HeaderAction';
// export * from './navigation/insets';
// export * from './components/StatCard';
// export * from './account/sessionVault';
// export * from './layout/breakpoints';
// export * from './layout/Arrange';
// export * from './layout/Grid';
// export * from './layout/Screen';
// export * from './layout/Section';
// export * from './layout/SplitView';
// export * from './layout/ScreenContainer';
// export * from './components/Lists';
// export * from './components/SearchField';
// export * from './states/errorMessage';
// export * from './states/LoadingSkeleton';
// export * from './states/LoadError';
// export * from './states/QueryState';
// export * from './states/ErrorBoundary';
// export * from './states/SectionBoundary';

export * from './platform/appActivity';
export * from './platform/cipher';
// The device's facilities that the applications use too; nothing else imports a device package.
export * from './platform/keyValueStore';
export * from './platform/kitFont';
export * from './platform/openAddress';
export * from './platform/secureStore';
