import { StyleSheet, View } from 'react-native';
import { Badge, type Tone } from '../components/Badge';
import { ThemedText } from '../components/Text';
import { formatDateTime } from '../format/format';
import { Row, Stack } from '../layout/Arrange';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';

export interface StatusLineProps {
  label: string;
  tone?: Tone;
  /** Leaves the heading out where the host has one of its own. */
  hideLabel?: boolean;
  /** The names of the steps of a journey. */
  steps?: readonly string[];
  /** The place in `steps` that has been reached, from 0. */
  reached?: number;
  /** Stands in place of the steps when none is reached. */
  offTrackNote?: string;
  waitingOn?: string;
  /** When this state began. */
  at?: string;
  atLabel?: string;
}

/** Where something stands on its way: its state, the steps behind it, and whom it waits for. */
export function StatusLine({
  label,
  tone = 'neutral',
  hideLabel = false,
  steps = [],
  reached = -1,
  offTrackNote,
  waitingOn,
  at,
  atLabel = 'Since',
}: StatusLineProps) {
  const onTheWay = steps[reached] !== undefined;
  if (hideLabel && !onTheWay && !offTrackNote && !waitingOn && !at) return null;
  return (
    <Stack gap={2}>
      {!hideLabel && (
        <Row wrap gap={2}>
          <ThemedText variant="heading">{label}</ThemedText>
          <Badge tone={tone}>{tone === 'alert' ? 'Needs attention' : 'On track'}</Badge>
        </Row>
      )}
      {onTheWay && <Steps steps={steps} reached={reached} />}
      {!onTheWay && offTrackNote && <ThemedText variant="bodySmall">{offTrackNote}</ThemedText>}
      {waitingOn && (
        <ThemedText variant="bodySmall" tone="muted">
          {`Waiting on: ${waitingOn}`}
        </ThemedText>
      )}
      {at && (
        <ThemedText variant="bodySmall" tone="muted">
          {`${atLabel} ${formatDateTime(at)}`}
        </ThemedText>
      )}
    </Stack>
  );
}

/** What doesn't fit in one line goes on in a second one that is as full as the first. */
const halves = (steps: readonly string[]) => {
  const middle = Math.ceil(steps.length / 2);
  return [steps.slice(0, middle), steps.slice(middle)].filter((half) => half.length > 0);
};

function Steps({ steps, reached }: { steps: readonly string[]; reached: number }) {
  const theme = useTheme();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={`Step ${reached + 1} of ${steps.length}: ${steps[reached]}`}
      aria-valuemin={1}
      aria-valuemax={steps.length}
      aria-valuenow={reached + 1}
      style={styles.steps}
    >
      {halves(steps).map((half) => (
        <View key={half[0]} style={[styles.half, halfWidth(half.length)]}>
          {half.map((step) => {
            const place = steps.indexOf(step);
            const done = place <= reached;
            return (
              <View key={step} style={styles.step}>
                <View
                  style={[
                    styles.bar,
                    { backgroundColor: done ? theme.primaryAction : theme.border },
                  ]}
                />
                <ThemedText
                  variant="caption"
                  tone={done ? 'default' : 'muted'}
                  style={{ fontWeight: place === reached ? '700' : '400' }}
                >
                  {step}
                </ThemedText>
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}

const STEP_WIDTH = 84;

const halfWidth = (steps: number) => ({
  flexGrow: steps,
  flexBasis: steps * STEP_WIDTH + (steps - 1) * spacing(2),
});

const styles = StyleSheet.create({
  steps: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(2) },
  half: { flexDirection: 'row', gap: spacing(2), flexShrink: 1, minWidth: 0 },
  step: { flex: 1, minWidth: 0, gap: spacing(1) },
  bar: { height: 4, borderRadius: TOKENS.radius.pill },
});
