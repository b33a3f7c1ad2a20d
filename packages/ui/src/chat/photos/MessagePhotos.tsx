import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { accentColor } from '../../components/accent';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { useFailedTries } from '../../media/useFailedTries';
import { useTheme } from '../../theme/ThemeProvider';
import { TOKENS } from '../../theme/tokens';
import { resolveFileLink } from '../fileLinks';
import type { ChatPhoto } from './chatPhoto';
import { PhotoViewer } from './PhotoViewer';
import { tileSide } from './photoSize';

export interface MessagePhotosProps {
  photos?: readonly ChatPhoto[];
  /** The message is the viewer's own. */
  mine: boolean;
  /** Asks for a photo's address anew. */
  onRefresh?: (photoId: string) => Promise<unknown>;
  onReport?: (photoId: string, reason: string) => Promise<unknown>;
}

const GAP = 4;

const addressOf = ({ url, taken_down }: ChatPhoto): string | undefined =>
  url && !taken_down ? resolveFileLink(url) : undefined;

/** The photos of a sent message. Each opens at full size. */
export function MessagePhotos({ photos = [], mine, onRefresh, onReport }: MessagePhotosProps) {
  const theme = useTheme();
  const [openId, setOpenId] = useState<string>();
  // Who has looked at a photo has often waited for the connection: what failed is tried again.
  const [looks, setLooks] = useState(0);

  const opened = photos.find((photo) => photo.photo_id === openId);
  const openedAddress = opened && addressOf(opened);
  if (openId !== undefined && !openedAddress) setOpenId(undefined);
  if (photos.length === 0) return null;

  const side = tileSide(photos.length);
  const tile = [styles.tile, { width: side, height: side, backgroundColor: theme.neutralBg }];
  return (
    <View style={[styles.grid, { maxWidth: 2 * side + GAP }]}>
      {photos.map((photo, index) => {
        const { photo_id: id, taken_down: takenDown } = photo;
        const address = addressOf(photo);
        if (!address) {
          return (
            <View key={id} testID={`chat-photo-removed-${id}`} style={[tile, styles.missing]}>
              <Icon name="image-off" color={theme.textMuted} />
              <ThemedText variant="caption" tone="muted" style={styles.caption}>
                {takenDown ? 'Photo removed by Vemora' : 'Photo unavailable'}
              </ThemedText>
            </View>
          );
        }
        return (
          <Pressable
            key={id}
            accessibilityRole="imagebutton"
            accessibilityLabel={`Photo ${index + 1} of ${photos.length}. Open`}
            onPress={() => setOpenId(id)}
            testID={`chat-photo-${id}`}
            style={({ focused }: Interaction) => [tile, focused && focusRing(accentColor(theme))]}
          >
            <Thumbnail address={address} attempt={looks} />
          </Pressable>
        );
      })}
      {opened && openedAddress && (
        <PhotoViewer
          key={opened.photo_id}
          address={openedAddress}
          onClose={() => {
            setOpenId(undefined);
            setLooks(looks + 1);
          }}
          onRefresh={onRefresh && (() => onRefresh(opened.photo_id))}
          onReport={onReport && !mine ? (reason) => onReport(opened.photo_id, reason) : undefined}
        />
      )}
    </View>
  );
}

/** A photo that didn't come must not look like one that is still on its way. */
function Thumbnail({ address, attempt }: { address: string; attempt: number }) {
  const theme = useTheme();
  const [failed, reportFailure] = useFailedTries(address, attempt);
  if (!failed) {
    return <Image source={{ uri: address }} onError={reportFailure} style={styles.picture} />;
  }
  return (
    <View style={[styles.picture, styles.missing]}>
      <Icon name="image-off" color={theme.textMuted} />
      <ThemedText variant="caption" tone="muted" style={styles.caption}>
        Not loaded. Open to try again
      </ThemedText>
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
  tile: { borderRadius: TOKENS.radius.md, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
  missing: { alignItems: 'center', justifyContent: 'center', gap: 4, padding: 8 },
  caption: { textAlign: 'center' },
});
