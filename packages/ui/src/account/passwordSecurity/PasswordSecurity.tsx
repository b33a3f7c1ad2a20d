import { StyleSheet, View } from 'react-native';
import { accentColor } from '../../components/accent';
import { InlineAlert } from '../../components/InlineAlert';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { Skeleton } from '../../states/Skeleton';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing, TOKENS } from '../../theme/tokens';
import { useAccountNavigation } from '../accountNav';
import { messageOf } from '../authScreen/messageOf';
import { readFailure } from './readFailure';
import { SecurityCards } from './SecurityCards';
import { isUsable, useSecurityOverview } from './securityOverview';

const UNUSABLE = 'Your sign-in and security settings could not be loaded. Please try again.';
const PLACEHOLDER_HEIGHTS = [120, 80, 120];

/** How a signed-in person signs in, on which devices, and how they are reached. */
export function PasswordSecurity() {
  const overview = useSecurityOverview();
  const { data, dataUpdatedAt, isLoading, refetch } = overview;
  const failure = readFailure(overview);

  if (isLoading) {
    return (
      <View style={styles.screen}>
        <Header />
        <View accessible role="progressbar" aria-label="Loading" aria-busy style={styles.cards}>
          {PLACEHOLDER_HEIGHTS.map((height, place) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the placeholders never change places
            <Skeleton key={place} height={height} radius={TOKENS.radius.lg} />
          ))}
        </View>
      </View>
    );
  }
  return (
    <View style={styles.screen}>
      <Header />
      {(failure || !isUsable(data)) && (
        <InlineAlert tone="alert" action={{ label: 'Try again', onPress: () => refetch() }}>
          {failure ? messageOf(failure) : UNUSABLE}
        </InlineAlert>
      )}
      {isUsable(data) && (
        // Out of date after a failed read, but what somebody has typed there must stay.
        <View style={[styles.cards, failure && styles.hidden]}>
          <SecurityCards overview={data} readAt={dataUpdatedAt} />
          <Footer />
        </View>
      )}
    </View>
  );
}

function Header() {
  const theme = useTheme();
  const { goBack } = useAccountNavigation();
  return (
    <View style={styles.header}>
      <Pressable
        role="button"
        aria-label="Back"
        onPress={goBack}
        style={({ hovered, focused }: Interaction) => [
          styles.back,
          hovered && { backgroundColor: theme.neutralBg },
          focused && focusRing(accentColor(theme), 0),
        ]}
      >
        <Icon name="arrow-left" size={22} />
      </Pressable>
      <View style={styles.headings}>
        <ThemedText variant="title">Sign-in & security</ThemedText>
        <ThemedText variant="bodySmall" tone="muted">
          Manage how you sign in and protect your account.
        </ThemedText>
      </View>
    </View>
  );
}

function Footer() {
  const { textMuted } = useTheme();
  return (
    <View style={styles.footer}>
      <Icon name="lock" size={18} color={textMuted} />
      <View style={styles.headings}>
        <ThemedText variant="label">You're in control</ThemedText>
        <ThemedText variant="caption" tone="muted">
          We keep your information safe and never share it without your permission.
        </ThemedText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { gap: spacing(4) },
  cards: { gap: spacing(4) },
  hidden: { display: 'none' },
  header: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing(2) },
  back: {
    width: TOKENS.touchTarget,
    height: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: TOKENS.radius.pill,
  },
  headings: { flex: 1, minWidth: 0 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: spacing(3), padding: spacing(2) },
});
