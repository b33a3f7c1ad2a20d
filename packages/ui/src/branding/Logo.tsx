import { StyleSheet, View } from 'react-native';
import { Text } from '../components/Text';
import { useTheme } from '../theme/ThemeProvider';
import { spacing } from '../theme/tokens';
import { LogoMark } from './LogoMark';

const TAGLINE = 'Trade, delivered';

const SIZES = {
  sm: { mark: 26, wordmark: 17, tagline: 10 },
  md: { mark: 30, wordmark: 19, tagline: 11 },
  lg: { mark: 56, wordmark: 30, tagline: 12 },
} as const;

export interface LogoProps {
  size?: keyof typeof SIZES;
  /** Of every text; the theme's chrome text colour where absent. */
  color?: string;
  /** What the logo stands on. The drawing is the same on every ground. */
  background?: string;
  /** The product's name after the wordmark, such as "Ops". */
  product?: string;
  showTagline?: boolean;
  testID?: string;
}

export function Logo({
  size = 'md',
  color,
  product,
  showTagline = true,
  testID = 'vemora-logo',
}: LogoProps) {
  const theme = useTheme();
  const { mark, wordmark, tagline } = SIZES[size];
  const ink = { color: color ?? theme.chromeText };
  return (
    <View role="heading" aria-label="Vemora" testID={testID} style={styles.logo}>
      <LogoMark size={mark} brand={theme.brand} />
      <View style={styles.texts}>
        <View style={styles.firstLine}>
          <Text style={[styles.wordmark, ink, { fontSize: wordmark, lineHeight: wordmark + 4 }]}>
            Vemora
          </Text>
          {product && <Text style={[styles.product, ink]}>{product}</Text>}
        </View>
        {showTagline && <Text style={[styles.tagline, ink, { fontSize: tagline }]}>{TAGLINE}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  logo: { flexDirection: 'row', alignItems: 'center', gap: spacing(2) },
  texts: { flexShrink: 1 },
  firstLine: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  wordmark: { fontWeight: '800', letterSpacing: -0.4 },
  product: { fontSize: 11, fontWeight: '600', letterSpacing: 0.6, textTransform: 'uppercase' },
  tagline: { marginTop: 1, fontWeight: '700', letterSpacing: 1.1 },
});
