import { useIsFocused, useNavigation, usePreventRemove, useRoute } from '@react-navigation/native';
import { floatingAssistantFor, ScreenContainer } from '@vemora/ui';
import type { ReactNode } from 'react';
import { Platform } from 'react-native';
import type { AppStackParams, RouteName } from '../../desk-kit/appStackParams';
import { useAppNavigation } from '../../desk-kit/navigation';
import { hasSteps, placeRouter } from '../../desk-kit/place/placeRouter';
import { workspaceFor } from './accessRules';
import { AI_ROUTES, navItemFor } from './navGroups';
import { ROUTE_NAMES } from './routeNames';
import { ROUTES } from './routes';
import { createStack } from './stack';

const Stack = createStack<AppStackParams>();

/** The container's own space below the content already covers this much of the button's. */
const SPACE_BELOW_CONTENT = 24;

const titleOf = (name: RouteName) => navItemFor(name)?.label ?? workspaceFor(name)?.title;

/**
 * iOS takes a whole screen away when somebody swipes back. Where something is open in it, the stack is asked
 * instead, and closes that first.
 */
function useSwipeBack(): void {
  const { dispatch } = useNavigation();
  const route = useRoute();
  const asksFirst = Platform.OS === 'ios' && hasSteps(route);
  // Whatever else leaves the screen may.
  usePreventRemove(asksFirst, ({ data }) => dispatch(data.action));
}

function FramedScreen({ name, children }: { name: RouteName; children: ReactNode }) {
  const { goTo } = useAppNavigation();
  useSwipeBack();
  const { fixed, unpadded } = ROUTES[name];
  const { clearance } = floatingAssistantFor(name, { aiRoutes: AI_ROUTES });
  return (
    <ScreenContainer
      name={titleOf(name)}
      mode={fixed ? 'fixed' : 'scroll'}
      padded={!unpadded}
      // An unpadded screen brings its own space, also below its content.
      bottomInset={unpadded ? 0 : Math.max(0, clearance - SPACE_BELOW_CONTENT)}
      inFront={useIsFocused()}
      onHome={() => goTo('Home')}
    >
      {children}
    </ScreenContainer>
  );
}

/** The stack of the signed-in screens. */
export function AppStack() {
  return (
    <Stack.Navigator
      initialRouteName="Home"
      UNSTABLE_router={placeRouter}
      screenOptions={{ headerShown: false }}
      screenLayout={({ children, route }) => (
        <FramedScreen name={route.name}>{children}</FramedScreen>
      )}
    >
      {ROUTE_NAMES.map((name) => (
        <Stack.Screen
          key={name}
          name={name}
          component={ROUTES[name].screen}
          initialParams={ROUTES[name].preset}
          options={{ title: titleOf(name) }}
        />
      ))}
    </Stack.Navigator>
  );
}
