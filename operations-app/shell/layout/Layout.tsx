import { useNavigation } from '@react-navigation/native';
import {
  AssistantBackBar,
  AssistantFab,
  floatingAssistantFor,
  moveFocus,
  OfflineBanner,
  Tabs,
  TOKENS,
  useIsWide,
  useSafeInsets,
  useTheme,
} from '@vemora/ui';
import { type ReactNode, useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useAuth } from '../../core/AuthProvider';
import type { RouteName } from '../../desk-kit/appStackParams';
import { useAppNavigation } from '../../desk-kit/navigation';
import { useWorkspaceAccess } from '../../desk-kit/workspaceAccess';
import { AI_ROUTES } from '../navigation/navGroups';
import { Drawer } from './Drawer';
import { placementOf } from './layoutRules';
import { NavContent } from './NavContent';
import { CONTENT, SkipLink } from './SkipLink';
import { TopBar } from './TopBar';

const SIDEBAR_WIDTH = 248;
/** A line of pill tabs with its space and border. */
const VIEW_TABS_HEIGHT = 49;

interface Props {
  /** The name of the route that is shown. */
  activeRoute: string | undefined;
  children: ReactNode;
}

/** The signed-in frame: sidebar or top bar with drawer, and what stands around the screens. */
export function Layout({ activeRoute, children }: Props) {
  const theme = useTheme();
  const insets = useSafeInsets();
  const wide = useIsWide('expanded');
  const { session } = useAuth();
  const { me, state } = useWorkspaceAccess();
  const navigator = useNavigation();
  const { goToScreen, linkTo, linkOnTop, goBack } = useAppNavigation();
  const content = useRef<View>(null);
  const [drawerOpen, setDrawerOpen] = useState(false);
  const [routeBefore, setRouteBefore] = useState(activeRoute);
  if (activeRoute !== routeBefore) {
    // Also a browser's Back, or a tapped alert, leads to a screen that the menu must not cover.
    setRouteBefore(activeRoute);
    setDrawerOpen(false);
  }

  const { activeKey, title, tabs, mayHaveTabs } = placementOf(activeRoute, me);
  const go = (route: RouteName) => {
    setDrawerOpen(false);
    goToScreen(route);
  };
  const onAssistant = AI_ROUTES.some((route) => route === activeRoute);
  const assistant = floatingAssistantFor(activeRoute, { aiRoutes: AI_ROUTES });

  return (
    <View
      style={{
        flex: 1,
        flexDirection: 'row',
        // A phone held sideways has its camera or the system's buttons there.
        paddingLeft: insets.left,
        paddingRight: insets.right,
        backgroundColor: theme.chrome,
      }}
    >
      <SkipLink onPress={() => moveFocus(content)} />
      {wide && (
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={{ flexGrow: 0, width: SIDEBAR_WIDTH, backgroundColor: theme.chrome }}
          contentContainerStyle={{
            flexGrow: 1,
            paddingTop: insets.top,
            paddingBottom: insets.bottom,
          }}
        >
          <NavContent activeKey={activeKey} me={me} onGo={go} />
        </ScrollView>
      )}
      <View style={{ flex: 1, minWidth: 0, backgroundColor: theme.surface }}>
        {!wide && <TopBar title={title} menuOpen={drawerOpen} onMenu={() => setDrawerOpen(true)} />}
        <View
          ref={content}
          id={CONTENT}
          role="main"
          tabIndex={-1}
          style={{
            flex: 1,
            minHeight: 0,
            // The device has its clock there, which the top bar leaves free by itself, and its buttons.
            paddingTop: wide ? insets.top : 0,
            paddingBottom: insets.bottom,
          }}
        >
          <OfflineBanner />
          {(tabs || (mayHaveTabs && state === 'reading')) && (
            <View
              style={{
                // As high before the worker's views are known, so that nothing moves when they are.
                minHeight: VIEW_TABS_HEIGHT,
                paddingHorizontal: TOKENS.space[4],
                paddingVertical: 2,
                borderBottomWidth: 1,
                borderColor: theme.border,
              }}
            >
              {tabs && (
                <Tabs
                  variant="pill"
                  accessibilityLabel={`${tabs.desk.label} views`}
                  tabs={tabs.views.map(({ to, label, icon }) => ({
                    key: to,
                    label,
                    icon,
                    href: linkTo(to).href,
                  }))}
                  active={tabs.current}
                  onChange={(route) => go(route as RouteName)}
                />
              )}
            </View>
          )}
          {onAssistant && navigator.canGoBack() && (
            <AssistantBackBar label="Back" onBack={goBack} />
          )}
          {children}
          {session && assistant.show && (
            <AssistantFab bottomInset routeKey={activeRoute} {...linkOnTop('AssistantHome')} />
          )}
        </View>
      </View>
      {!wide && (
        <Drawer open={drawerOpen} onClose={() => setDrawerOpen(false)}>
          <NavContent
            activeKey={activeKey}
            me={me}
            onGo={go}
            onClose={() => setDrawerOpen(false)}
          />
        </Drawer>
      )}
    </View>
  );
}
