import {
  ASSISTANT_FAB_CLEARANCE,
  Button,
  Card,
  InlineAlert,
  pressedAt,
  TOKENS,
  useSafeInsets,
} from '@vemora/ui';
import { createContext, type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import type { WriteOutcome } from './outcome';

/** Long enough to read it. */
const SUCCESS_STAYS_MS = 10_000;
const EDGE = TOKENS.space[4];
/** What the line may take of the screen at its lower edge. */
const HEIGHT = 260;

/** Takes a success away by itself. What failed stays until somebody has dealt with it. */
export function useGoesByItself(outcome: WriteOutcome | undefined, clear: () => void): void {
  const isDone = outcome?.text !== undefined && outcome.tone === 'info';
  const turn = outcome?.turn;
  const go = useEffectEvent(clear);
  useEffect(() => {
    if (!isDone || turn === undefined) return undefined;
    const timer = setTimeout(() => go(), SUCCESS_STAYS_MS);
    return () => clearTimeout(timer);
  }, [isDone, turn]);
}

interface Line {
  tell: (outcome: WriteOutcome) => void;
  /** It is told at its button. @param takeAway Called when the next write begins. */
  isToldThere: (takeAway: () => void) => void;
  /** @param turn Only what the line tells of this write; otherwise whatever was told last, and where. */
  clear: (turn?: number) => void;
}

export const LineOfOutcomes = createContext<Line>({
  tell: () => {},
  isToldThere: () => {},
  clear: () => {},
});

/**
 * Tells what a write came to whose `<Outcome>` has gone or is out of sight. It lies over the lower edge, so that nothing
 * moves under a finger when it comes or goes. Around all screens.
 */
export function OutcomeLine({ children }: { children: ReactNode }) {
  const insets = useSafeInsets();
  const [told, setTold] = useState<WriteOutcome & { above: number }>();
  const [line] = useState(() => {
    let takeAway = () => {};
    return {
      clear: (turn?: number) => {
        if (!turn) takeAway();
        setTold((now) => (turn && now?.turn !== turn ? now : undefined));
      },
      isToldThere: (next) => {
        takeAway = next;
      },
      tell: (outcome) => {
        const fromBelow = Dimensions.get('window').height - (pressedAt() ?? 0);
        setTold({ ...outcome, above: fromBelow < HEIGHT ? fromBelow + TOKENS.touchTarget / 2 : 0 });
      },
    } satisfies Line;
  });
  useGoesByItself(told, () => line.clear());
  return (
    <>
      {told?.text && (
        <View
          pointerEvents="box-none"
          style={[
            styles.edge,
            // Above the assistant's button, the field of a chat, and whatever was pressed there.
            { bottom: Math.max(insets.bottom + ASSISTANT_FAB_CLEARANCE, told.above) },
          ]}
        >
          <Card testID="outcome-line" elevation="raised" padding="none" style={styles.line}>
            <InlineAlert tone={told.tone} title={told.record} style={styles.text}>
              {told.text}
            </InlineAlert>
            <Button
              variant="secondary"
              size="sm"
              icon="close"
              accessibilityLabel="Close this message"
              onPress={() => line.clear()}
            />
          </Card>
        </View>
      )}
      <LineOfOutcomes value={line}>{children}</LineOfOutcomes>
    </>
  );
}

const styles = StyleSheet.create({
  edge: {
    position: 'absolute',
    left: EDGE,
    right: EDGE,
    zIndex: 1,
    alignItems: 'flex-start',
  },
  /** No wider than its words. */
  line: {
    maxWidth: TOKENS.width.form,
    flexDirection: 'row',
    alignItems: 'center',
    gap: TOKENS.space[2],
    padding: TOKENS.space[2],
  },
  text: { flexShrink: 1 },
});
