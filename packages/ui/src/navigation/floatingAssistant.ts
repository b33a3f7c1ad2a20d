/** Height of the assistant button, in points. */
export const ASSISTANT_FAB_SIZE = 56;
/** What a screen keeps free below its content where the button floats. */
export const ASSISTANT_FAB_CLEARANCE = 88;

/** Screens with a bar or a conversation of their own at the bottom, in any of the applications. */
const NEVER_ON: ReadonlySet<string> = new Set([
  'DeepLink',
  'PasswordSecurity',
  'ChatThread',
  'Checkout',
  'UsedCheckout',
  'FarmCart',
  'Cart',
  'Pos',
  'PosManage',
  'PurchaseOrder',
  'CustomerAssistance',
  'PayoutAccounts',
  'PaymentAccounts',
  'PartnerChats',
  'WorkerChats',
  'SupportQueue',
  'SupportCaseDetail',
  'MessagingModeration',
]);

export interface FloatingAssistantOptions {
  /** The application's own assistant screens. */
  aiRoutes: readonly string[];
  /** Further routes without the button. */
  hiddenOn?: readonly string[];
  /** The route of the chat inbox, whose list makes room for the button itself. */
  chatInbox?: string;
  wide?: boolean;
}

export interface FloatingAssistantPlacement {
  show: boolean;
  clearance: number;
}

const HIDDEN: FloatingAssistantPlacement = { show: false, clearance: 0 };

/** Whether the assistant button shows on a route, and the room that its screen keeps free for it. */
export function floatingAssistantFor(
  route: string | undefined,
  { aiRoutes, hiddenOn = [], chatInbox = 'Chat', wide = false }: FloatingAssistantOptions,
): FloatingAssistantPlacement {
  if (!route || NEVER_ON.has(route) || aiRoutes.includes(route) || hiddenOn.includes(route)) {
    return HIDDEN;
  }
  if (route === chatInbox) return wide ? HIDDEN : { show: true, clearance: 0 };
  return { show: true, clearance: ASSISTANT_FAB_CLEARANCE };
}
