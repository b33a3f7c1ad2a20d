import { StyleSheet, View } from 'react-native';
import { ThemedText } from '../../components/Text';
import { useTheme } from '../../theme/ThemeProvider';
import { chromeOnPage } from '../../theme/themes';
import { spacing, TOKENS } from '../../theme/tokens';

interface Props {
  /** The current step, counted from 1. */
  step: number;
  of: number;
}

export function StepProgress({ step, of }: Props) {
  const theme = useTheme();
  const segments = Array.from({ length: of }, (_, index) => index);
  return (
    <View
      accessible
      role="progressbar"
      aria-label={`Step ${step} of ${of}`}
      aria-valuemin={1}
      aria-valuemax={of}
      aria-valuenow={step}
      style={styles.progress}
    >
      <ThemedText variant="bodySmall" tone="muted">{`${step} of ${of}`}</ThemedText>
      <View style={styles.track}>
        {segments.map((index) => (
          <View
            key={index}
            style={[
              styles.segment,
              { backgroundColor: index < step ? chromeOnPage(theme) : theme.border },
            ]}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { alignItems: 'center', gap: spacing(2) },
  track: { flexDirection: 'row', width: 200, gap: spacing(2) },
  segment: { flex: 1, height: 6, borderRadius: TOKENS.radius.pill },
});
