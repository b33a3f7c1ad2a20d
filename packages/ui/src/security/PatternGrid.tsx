import { StyleSheet, View } from 'react-native';
import { accentColor } from '../components/accent';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { Text } from '../components/Text';
import { useTheme } from '../theme/ThemeProvider';
import { chromeOnPage } from '../theme/themes';
import { FONT_SIZE, spacing, WHITE } from '../theme/tokens';

const DOTS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];
const DOT_SIZE = 56;
const GAP = spacing(4);

export interface PatternGridProps {
  /** The names of the chosen dots, in the order in which they were chosen. */
  value: string[];
  onChange: (dots: string[]) => void;
}

/** Nine dots to choose one after another; each counts once. */
export function PatternGrid({ value, onChange }: PatternGridProps) {
  const theme = useTheme();
  return (
    <View style={styles.grid}>
      {DOTS.map((dot) => {
        const place = value.indexOf(dot) + 1;
        const chosen = place > 0;
        return (
          <Pressable
            key={dot}
            role="checkbox"
            aria-checked={chosen}
            aria-label={`dot ${dot}`}
            onPress={() => !chosen && onChange([...value, dot])}
            style={({ focused }: Interaction) => [
              styles.dot,
              chosen
                ? { backgroundColor: theme.primaryAction }
                : {
                    backgroundColor: theme.chrome,
                    borderWidth: 1,
                    borderColor: chromeOnPage(theme),
                  },
              focused && focusRing(accentColor(theme)),
            ]}
          >
            {chosen && <Text style={styles.place}>{place}</Text>}
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignSelf: 'center',
    width: 3 * DOT_SIZE + 2 * GAP,
    gap: GAP,
  },
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  place: { color: WHITE, fontSize: FONT_SIZE.heading, fontWeight: '700' },
});
