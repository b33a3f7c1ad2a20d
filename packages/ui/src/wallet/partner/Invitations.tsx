import { StyleSheet, View } from 'react-native';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { Row, Stack } from '../../layout/Arrange';
import { shareText } from '../../platform/shareText';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing, TOKENS } from '../../theme/tokens';
import { type BdpDashboard, CHANNELS, type InviteChannel } from './partnerRecords';

interface UniversalProps {
  dashboard: BdpDashboard;
  /** Is given what went wrong, and nothing when another try begins. */
  onShare: (failure?: string) => void;
  onRetry: () => void;
  testID: string;
}

/** One code for everyone. */
export function UniversalInvitation({ dashboard, onShare, onRetry, testID }: UniversalProps) {
  const { programme, countsByChannel, bdp } = dashboard;
  const invite = bdp.universalInvite;
  if (!invite) {
    return (
      <>
        <InlineAlert>Your invitation is not ready.</InlineAlert>
        <TryAgain onPress={onRetry} />
      </>
    );
  }
  const share = () => {
    onShare();
    shareText(`Join Vemora with my code ${invite.code}: ${invite.link}`).catch(() =>
      onShare('Could not share. Try again.'),
    );
  };
  return (
    <>
      <ThemedText variant="subheading" style={styles.bold}>
        My invitation code
      </ThemedText>
      <ThemedText
        variant="display"
        accessibilityRole="text"
        selectable
        style={styles.code}
        testID={`${testID}-universal-code`}
      >
        {invite.code}
      </ThemedText>
      <ThemedText variant="bodySmall" tone="muted" selectable>
        {invite.link}
      </ThemedText>
      <Button
        block
        size="lg"
        icon="send"
        disabled={programme?.active === false}
        onPress={share}
        testID={`${testID}-share-link`}
      >
        Share my link
      </Button>
      <View style={styles.tiles}>
        {CHANNELS.map((tile) => (
          <ChannelTile
            key={tile.channel}
            {...tile}
            count={countsByChannel ? (countsByChannel[tile.channel] ?? 0) : undefined}
          />
        ))}
      </View>
      <ThemedText variant="bodySmall" tone="muted">
        One code for everyone. Earn when eligible people you invite use Vemora.
      </ThemedText>
    </>
  );
}

type TileProps = Pick<(typeof CHANNELS)[number], 'label' | 'icon'> & { count?: number };

function ChannelTile({ label, icon, count }: TileProps) {
  const { border, textMuted } = useTheme();
  return (
    <Row gap={2} style={[styles.tile, { borderColor: border }]}>
      <Icon name={icon} size={18} color={textMuted} />
      <ThemedText variant="label" style={styles.texts}>
        {label}
      </ThemedText>
      {count !== undefined && <ThemedText variant="numeric">{count}</ThemedText>}
    </Row>
  );
}

interface ChannelsProps {
  channels: readonly InviteChannel[];
  testID: string;
}

/** A code of its own for each kind of people. */
export const ChannelInvitations = ({ channels, testID }: ChannelsProps) =>
  channels.map(({ channel, label, code, link }) => (
    <Stack key={channel} gap={0} testID={`${testID}-channel-${channel}`}>
      <Row>
        <Stack gap={0} style={styles.texts}>
          <ThemedText variant="subheading">{label}</ThemedText>
          <ThemedText selectable>{`Code: ${code || '-'}`}</ThemedText>
        </Stack>
        {link ? (
          <Button
            variant="secondary"
            size="sm"
            accessibilityLabel={`Share, ${label}`}
            onPress={() => {
              // The link stands below the button, to be copied where there is no share sheet.
              shareText(`Join Vemora with my invitation: ${link}`).catch(() => {});
            }}
          >
            Share
          </Button>
        ) : null}
      </Row>
      {link ? (
        <ThemedText variant="bodySmall" tone="muted" selectable>
          {link}
        </ThemedText>
      ) : null}
    </Stack>
  ));

export const TryAgain = ({ onPress }: { onPress: () => void }) => (
  <Row>
    <Button variant="secondary" icon="refresh" onPress={onPress}>
      Try again
    </Button>
  </Row>
);

const styles = StyleSheet.create({
  bold: { fontWeight: '700' },
  code: { letterSpacing: 4 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing(2) },
  // Two to a row: what is left after the gap is shared by growing.
  tile: {
    flexBasis: '45%',
    flexGrow: 1,
    padding: spacing(3),
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
  },
  texts: { flex: 1, minWidth: 0 },
});
