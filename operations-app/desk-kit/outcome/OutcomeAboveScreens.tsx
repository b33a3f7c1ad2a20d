import { Button, Card, InlineAlert, TOKENS, useSafeInsets } from '@vemora/ui';
import { type ReactNode, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { RouteName } from '../appStackParams';
import { useAppNavigation } from '../navigation';
import { usePlaceOfOutcomes, WithinPlace } from './OutcomePlace';

/** Long enough to read it. What failed stays until somebody has dealt with it. */
const SUCCESS_STAYS_MS = 10_000;
const EDGE = TOKENS.space[4];

interface Props {
  /** How much at the lower edge of the open screen must stay free, such as the field of a chat. */
  clearance?: number;
  children: ReactNode;
}

/**
 * Tells above whatever is open what a write came to whose screen was left meanwhile. It lies over the lower edge, so
 * that nothing moves under a finger when it comes or goes. Around all screens, inside the navigator's container.
 */
export function OutcomeAboveScreens({ clearance = 0, children }: Props) {
  const insets = useSafeInsets();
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
        <Card
          elevation="raised"
          padding="none"
          style={[styles.line, { bottom: EDGE + clearance + insets.bottom }]}
        >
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
        </Card>
      )}
      <WithinPlace value={surroundings}>{children}</WithinPlace>
    </>
  );
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    left: EDGE,
    right: EDGE,
    maxWidth: TOKENS.width.form,
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: TOKENS.space[2],
    padding: TOKENS.space[2],
  },
  text: { flex: 1 },
});
