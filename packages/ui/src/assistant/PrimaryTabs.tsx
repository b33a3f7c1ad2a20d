import { type TabItem, Tabs } from '../components/Tabs';

export type PrimaryTab = 'assistant' | 'app' | 'history';

export const PRIMARY_TABS: readonly TabItem<PrimaryTab>[] = [
  { key: 'assistant', label: 'Vemora AI', icon: 'assistant' },
  { key: 'app', label: 'App', icon: 'grid' },
  { key: 'history', label: 'Chat History', icon: 'chats' },
];

export interface PrimaryTabsProps {
  active: PrimaryTab;
  onChange: (tab: PrimaryTab) => void;
}

/** The main tabs of an application that opens on the assistant. */
export const PrimaryTabs = ({ active, onChange }: PrimaryTabsProps) => (
  <Tabs testID="primary-tabs" tabs={PRIMARY_TABS} active={active} onChange={onChange} />
);

/** The tab to which a route belongs. */
export function primaryTabFor(
  route: string | undefined,
  routes: { assistant: readonly string[]; history: readonly string[] },
): PrimaryTab {
  if (route === undefined) return 'app';
  if (routes.assistant.includes(route)) return 'assistant';
  return routes.history.includes(route) ? 'history' : 'app';
}

export interface PrimaryTabBarProps {
  activeRoute?: string;
  /** The route behind each tab. */
  routes: Record<PrimaryTab, string> & {
    /** Further routes that belong to the history. */
    historyChildren?: readonly string[];
  };
  navigate: (route: string) => void;
}

export function PrimaryTabBar({ activeRoute, routes, navigate }: PrimaryTabBarProps) {
  const { assistant, history, historyChildren = [] } = routes;
  const active = primaryTabFor(activeRoute, {
    assistant: [assistant],
    history: [history, ...historyChildren],
  });
  return <PrimaryTabs active={active} onChange={(tab) => navigate(routes[tab])} />;
}
