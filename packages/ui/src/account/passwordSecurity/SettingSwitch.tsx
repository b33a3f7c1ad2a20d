import { Platform, StyleSheet, View } from 'react-native';
import { accentColor } from '../../components/accent';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { useTheme } from '../../theme/ThemeProvider';
import { TOKENS } from '../../theme/tokens';

interface Props {
  label: string;
  on: boolean;
  disabled?: boolean;
  onChange: (on: boolean) => void;
}

/** Shows only what it is given: a press asks for the other position. */
export function SettingSwitch({ label, on, disabled, onChange }: Props) {
  const theme = useTheme();
  return (
    <Pressable
      role="switch"
      aria-checked={on}
      aria-label={label}
      disabled={disabled}
      onPress={() => onChange(!on)}
      style={({ focused }: Interaction) => [
        styles.target,
        disabled && styles.disabled,
        focused && focusRing(accentColor(theme), 0),
      ]}
    >
      <View
        style={[
          styles.track,
          on ? styles.on : styles.off,
          { backgroundColor: on ? accentColor(theme) : theme.textMuted },
        ]}
      >
        <View style={[styles.thumb, { backgroundColor: theme.elevated }]} />
      </View>
    </Pressable>
  );
}

/** Seen only in a browser's contrast theme, which takes backgrounds away and gives each outline a colour. */
const EDGE = Platform.OS === 'web' && focusRing('transparent', -2);

const styles = StyleSheet.create({
  target: {
    minWidth: TOKENS.touchTarget,
    minHeight: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.md,
  },
  disabled: { opacity: 0.45 },
  track: { ...EDGE, width: 44, height: 26, padding: 3, borderRadius: 13 },
  on: { alignItems: 'flex-end' },
  off: { alignItems: 'flex-start' },
  thumb: { ...EDGE, width: 20, height: 20, borderRadius: 10 },
});
