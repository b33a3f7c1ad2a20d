const ENDS_A_SEGMENT = '(?:[/?]|$)';

/** Answers that are secret, fleeting or only true at the moment: no copy of them is ever kept. */
const NEVER_KEPT: readonly RegExp[] = [
  /\/auth\//,
  /\/mfa\//,
  /\/otp/,
  /signed/,
  /\/files?\//,
  /live-map/,
  /tracking/,
  /\/exports?\//,
  /audit-export/,
  /\/health$/,
  /\/challenge/,
  /\/recruitment\//,
  // The copy's key would say, unsealed, what somebody has searched for.
  /[?&]q=/,
  new RegExp(
    `^/merchants/wholesale/(?:wholesalers|sectors|compare|shopping-lists)${ENDS_A_SEGMENT}`,
  ),
  /^\/merchants\/wholesale\/purchase-orders\/[^/]+\/(?:quote|reorder-preview)(?:\?|$)/,
  new RegExp(`^/pudo-partners/nodes/stations/[^/]+/assisted-orders${ENDS_A_SEGMENT}`),
];

/** Whether a copy of what a path answers may be kept on the device. */
export const isOfflineCacheablePath = (path: string): boolean =>
  !NEVER_KEPT.some((pattern) => pattern.test(path));
