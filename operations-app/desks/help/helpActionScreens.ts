import type { HelpQuestion } from '../../api/help/help';
import type { RouteName } from '../../desk-kit/appStackParams';

/** The screens that an answer may open, with the words on their buttons. */
export const HELP_ACTION_SCREENS: Partial<Record<RouteName, string>> = {
  CommandCenter: 'Open Command Center',
  Briefing: 'Open Needs Attention',
  OrderDesk: 'Open Order Desk',
  Disputes: 'Open Disputes',
  ItemReturns: 'Open Returns',
  SupportQueue: 'Open Support',
  Dispatch: 'Open Dispatch',
  LiveMap: 'Open Live Map',
  Network: 'Open Network',
  Partners: 'Open Partner registry',
  MerchantAccounts: 'Open Merchant accounts',
  PartnerChats: 'Open Partner chats',
  Workers: 'Open Workers',
  Finance: 'Open Finance',
  Refunds: 'Open Refunds',
  RiskDesk: 'Open Risk',
  RiskFlags: 'Open Risk Flags',
  MarketplaceTrust: 'Open Marketplace Trust',
  CustomerAccounts: 'Open Customer accounts',
  Policy: 'Open Policy',
  Settings: 'Open Settings & Security',
  PasswordSecurity: 'Open Password & security',
  AssistantHome: 'Open Vemora AI',
  ChatHistory: 'Open Vemora AI history',
  BusinessDevelopmentPartner: 'Open Business Development Partner',
};

const isActionScreen = (screen: string): screen is RouteName =>
  Object.hasOwn(HELP_ACTION_SCREENS, screen);

/** Each screen once, as the answer first names it; those that are unknown here are left out. */
export const actionScreensOf = ({ actions = [] }: HelpQuestion): RouteName[] =>
  [...new Set(actions.map(({ screen }) => screen))].filter(isActionScreen);
