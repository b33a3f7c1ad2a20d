import {
  createNavigatorFactory,
  StackRouter,
  useNavigationBuilder,
  useTheme,
} from '@react-navigation/native';
import type { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';

type BuilderOptions = Parameters<typeof useNavigationBuilder>[1];

/**
 * In a browser a stack is no more than its screens, of which the last one shows. The phones' navigator
 * would bring headers, colour tables and long lists along that no page needs at its start.
 */
function ScreenStack(options: BuilderOptions) {
  const { colors } = useTheme();
  const { state, descriptors, render } = useNavigationBuilder(StackRouter, options);
  return render(
    <View style={styles.stack}>
      {state.routes.map(({ key }, place) => {
        const shown = place === state.index;
        return (
          <View
            key={key}
            aria-hidden={!shown}
            style={[
              StyleSheet.absoluteFill,
              { backgroundColor: colors.background },
              !shown && styles.covered,
            ]}
          >
            {descriptors[key]?.render()}
          </View>
        );
      })}
    </View>,
  );
}

export const createStack = createNavigatorFactory(
  ScreenStack,
) as unknown as typeof createNativeStackNavigator;

const styles = StyleSheet.create({ stack: { flex: 1 }, covered: { display: 'none' } });
