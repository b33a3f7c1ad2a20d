import { Button, InlineAlert, TOKENS } from '@vemora/ui';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteName } from '../appStackParams';
import { useAppNavigation } from '../navigation';
import { usePlaceOfOutcomes, WithinPlace } from './OutcomePlace';

/** Long enough to read it. What failed stays until somebody has dealt with it. */
const SUCCESS_STAYS_MS = 10_000;

/**
 * Tells above whatever is open what a write came to whose screen was left meanwhile. Around all screens, inside
 * the navigator's container.
 */
export function OutcomeAboveScreens({ children }: { children: ReactNode }) {
  const { told, clear, surroundings } = usePlaceOfOutcomes();
  const { goToScreen } = useAppNavigation();
  const { sentFrom } = told ?? {};
  const succeeded = told?.tone === 'info' ? told : undefined;
  useEffect(() => {
    if (!succeeded) return undefined;
    const timer = setTimeout(clear, SUCCESS_STAYS_MS);
    return () => clearTimeout(timer);
  }, [succeeded, clear]);
  const openAgain = () => {
    clear();
    if (sentFrom) goToScreen(sentFrom.name as RouteName, sentFrom.params);
  };
  return (
    <>
      {told?.text && (
        <View style={styles.line}>
          <InlineAlert
            tone={told.tone}
            style={styles.text}
            action={sentFrom && { label: 'Open it again', onPress: openAgain }}
          >
            {told.text}
          </InlineAlert>
          <Button variant="secondary" size="sm" onPress={clear}>
            Dismiss
          </Button>
        </View>
      )}
      <WithinPlace value={surroundings}>{children}</WithinPlace>
    </>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: TOKENS.space[2],
    paddingHorizontal: TOKENS.space[3],
    paddingVertical: TOKENS.space[2],
  },
  text: { flex: 1 },
});
