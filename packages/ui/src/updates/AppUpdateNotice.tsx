import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { Text, textStyle } from '../components/Text';
import { useSafeInsets } from '../navigation/insets';
import { openAddress } from '../platform/openAddress';
import { TopLayer } from '../platform/TopLayer';
import { AboveLock } from '../security/AboveLock';
import { PALETTE, TOKENS, WHITE } from '../theme/tokens';
import type { AndroidRelease } from './decideUpdate';
import type { ReleasedApp } from './releaseHosts';
import { useAppUpdate } from './useAppUpdate';

export interface AppUpdateNoticeProps {
  app: ReleasedApp;
  /** What people call the application. */
  appName: string;
  enabled: boolean;
}

/**
 * Offers a newer release, and insists on it once the installed one is no longer supported. It looks the
 * same in every application of the marketplace, whatever the theme.
 */
export function AppUpdateNotice({ app, appName, enabled }: AppUpdateNoticeProps) {
  const decision = useAppUpdate(app, enabled);
  const [putOff, setPutOff] = useState<number>();
  if (decision.kind === 'none') return null;
  const { kind, release } = decision;
  if (kind === 'required') return <RequiredUpdate appName={appName} release={release} />;
  if (release.versionCode === putOff) return null;
  return (
    <AboveLock>
      <OptionalUpdate
        appName={appName}
        release={release}
        onLater={() => setPutOff(release.versionCode)}
      />
    </AboveLock>
  );
}

interface UpdateProps {
  appName: string;
  release: AndroidRelease;
}

/** The system downloads the file; the person opens it to install it. */
const download = ({ url }: AndroidRelease) => {
  openAddress(url).catch(() => undefined);
};

const stay = () => {};

const RequiredUpdate = ({ appName, release }: UpdateProps) => (
  <TopLayer name={`Update ${appName}`} color={PALETTE.paper} fadeIn onRequestClose={stay}>
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.screen}>
      <Text accessibilityRole="header" aria-level={1} style={[textStyle('title'), styles.onPaper]}>
        Update {appName}
      </Text>
      <Text style={[textStyle('body'), styles.onPaper]}>
        This version of {appName} is no longer supported. Download version {release.versionName},
        then open the file to install it. Your account and data stay as they are.
      </Text>
      <Pill label="Download update" onPress={() => download(release)} />
    </ScrollView>
  </TopLayer>
);

function OptionalUpdate({ appName, release, onLater }: UpdateProps & { onLater: () => void }) {
  const insets = useSafeInsets();
  return (
    <View
      accessibilityRole="alert"
      aria-live="polite"
      style={[styles.card, { bottom: insets.bottom + 24 }]}
    >
      <Text style={[textStyle('body'), styles.message]}>
        A new version of {appName} ({release.versionName}) is ready.
      </Text>
      <View style={styles.buttons}>
        <Pill quiet label="Later" onPress={onLater} />
        <Pill label="Update" onPress={() => download(release)} />
      </View>
    </View>
  );
}

interface PillProps {
  label: string;
  /** Without a fill, for the card's dark ground. */
  quiet?: boolean;
  onPress: () => void;
}

const Pill = ({ label, quiet = false, onPress }: PillProps) => (
  <Pressable
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed, focused }: Interaction) => [
      styles.pill,
      !quiet && styles.filled,
      pressed && styles.pressed,
      focused && focusRing(quiet ? WHITE : PALETTE.teal),
    ]}
  >
    <Text style={[textStyle('button'), { color: quiet ? WHITE : PALETTE.ink }]}>{label}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  screen: {
    flexGrow: 1,
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: TOKENS.width.form,
    padding: TOKENS.space[5],
    gap: TOKENS.space[4],
  },
  onPaper: { color: PALETTE.ink },
  card: {
    position: 'absolute',
    left: 12,
    right: 12,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: TOKENS.space[3],
    padding: TOKENS.space[4],
    borderRadius: TOKENS.radius.xl,
    backgroundColor: PALETTE.ink,
    shadowColor: TOKENS.shadowColor,
    ...TOKENS.elevation.raised,
  },
  message: { flexGrow: 1, flexShrink: 1, flexBasis: 180, color: WHITE },
  buttons: { flexDirection: 'row', gap: TOKENS.space[2], marginLeft: 'auto' },
  pill: {
    minHeight: TOKENS.touchTarget,
    minWidth: TOKENS.touchTarget,
    justifyContent: 'center',
    alignItems: 'center',
    alignSelf: 'flex-start',
    paddingHorizontal: 18,
    borderRadius: TOKENS.radius.pill,
  },
  filled: { backgroundColor: PALETTE.teal },
  pressed: { opacity: 0.86 },
});
