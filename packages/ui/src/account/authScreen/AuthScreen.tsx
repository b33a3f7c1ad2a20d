import { type ComponentType, createContext, type ReactNode, useContext } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Logo } from '../../branding/Logo';
import { Text, ThemedText } from '../../components/Text';
import { useIsWide } from '../../layout/breakpoints';
import { KeyboardFrame } from '../../layout/KeyboardFrame';
import { useSafeInsets } from '../../navigation/insets';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing } from '../../theme/tokens';
import { accountKitConfig, appDisplayName } from '../accountKit';

const WideFrame = createContext(false);

/** Whether the brand panel stands beside the form. */
export const useAuthWide = (): boolean => useContext(WideFrame);

export interface AuthFrameProps {
  children?: ReactNode;
  testID?: string;
}

/** What an account screen is drawn in; hosts may give their own. */
export type AuthFrame = ComponentType<AuthFrameProps>;

/** One column of a form, with the brand panel beside it where the window has room. */
export function AuthScreen({ children, testID }: AuthFrameProps) {
  const theme = useTheme();
  const wide = useIsWide('expanded');
  const insets = useSafeInsets();
  const room = {
    paddingTop: spacing(6) + insets.top,
    paddingBottom: spacing(7) + insets.bottom,
    paddingLeft: spacing(5) + insets.left,
    paddingRight: spacing(5) + insets.right,
  };
  // Both widths share one tree, so that turning a tablet keeps what was typed.
  return (
    <WideFrame value={wide}>
      <View style={[styles.frame, { backgroundColor: theme.surface }]}>
        {wide && <BrandPanel />}
        <KeyboardFrame>
          <ScrollView
            testID={testID}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={[styles.scrolled, room, wide && styles.centred]}
          >
            <View style={styles.column}>{children}</View>
          </ScrollView>
        </KeyboardFrame>
      </View>
    </WideFrame>
  );
}

/** The application's name as its own brand panel says it; the customers' has the logo alone. */
function brandName(): string | undefined {
  try {
    const { app } = accountKitConfig();
    if (app === 'CUSTOMER') return undefined;
    return app === 'PARTNER_ORG_USER' ? 'PUDO Partners' : appDisplayName(app);
  } catch {
    return undefined;
  }
}

export function BrandPanel() {
  const theme = useTheme();
  const name = brandName();
  return (
    <View testID="auth-brand-panel" style={[styles.brand, { backgroundColor: theme.chrome }]}>
      <Logo size="lg" color={theme.chromeText} background={theme.chrome} />
      {name && <Text style={[styles.brandName, { color: theme.chromeText }]}>{name}</Text>}
    </View>
  );
}

/** The logo above a form; where the brand panel shows it already, nothing. */
export function AuthLogo() {
  const theme = useTheme();
  if (useAuthWide()) return null;
  return (
    <View style={styles.logo}>
      <Logo size="lg" color={theme.text} background={theme.surface} />
    </View>
  );
}

interface AuthHeadingProps {
  title: string;
  subtitle?: string;
}

export function AuthHeading({ title, subtitle }: AuthHeadingProps) {
  return (
    <View style={styles.heading}>
      <ThemedText variant="display" style={styles.centredText}>
        {title}
      </ThemedText>
      {subtitle && (
        <ThemedText tone="muted" style={styles.centredText}>
          {subtitle}
        </ThemedText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, flexDirection: 'row' },
  scrolled: { flexGrow: 1 },
  centred: { justifyContent: 'center' },
  column: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: spacing(4) },
  brand: {
    flex: 1,
    maxWidth: 560,
    justifyContent: 'center',
    padding: spacing(7),
    gap: spacing(6),
  },
  brandName: { fontSize: 32, lineHeight: 40, fontWeight: '700' },
  logo: { alignItems: 'center' },
  heading: { gap: spacing(2) },
  centredText: { textAlign: 'center' },
});
