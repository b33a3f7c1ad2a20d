import { Image, StyleSheet, View } from 'react-native';
import { accentColor } from '../../components/accent';
import { focusRing, type Interaction } from '../../components/interaction';
import { Pressable } from '../../components/Pressable';
import { Icon } from '../../icons/Icon';
import { useTheme } from '../../theme/ThemeProvider';
import { TOKENS } from '../../theme/tokens';
import { type DraftPhoto, photoDataAddress } from './chatPhoto';

export interface PhotoDraftStripProps {
  photos: readonly DraftPhoto[];
  onRemove: (index: number) => void;
}

/** The photos that will go out with the message. */
export function PhotoDraftStrip({ photos, onRemove }: PhotoDraftStripProps) {
  const theme = useTheme();
  if (photos.length === 0) return null;
  return (
    <View testID="chat-photo-draft" style={styles.strip}>
      {photos.map((photo, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same photo may be added twice.
        <View key={index}>
          <Image
            source={{ uri: photoDataAddress(photo) }}
            accessible
            accessibilityRole="image"
            accessibilityLabel={`Photo ${index + 1} to send`}
            style={[styles.thumbnail, { backgroundColor: theme.neutralBg }]}
          />
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Remove photo ${index + 1}`}
            onPress={() => onRemove(index)}
            testID={`chat-photo-remove-${index}`}
            style={({ pressed, hovered, focused }: Interaction) => [
              styles.remove,
              { backgroundColor: theme.elevated, borderColor: theme.border },
              (pressed || hovered) && { backgroundColor: theme.neutralBg },
              focused && focusRing(accentColor(theme)),
            ]}
          >
            <Icon name="close" size={18} />
          </Pressable>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, paddingTop: 6 },
  thumbnail: { width: 88, height: 88, borderRadius: TOKENS.radius.md },
  remove: {
    position: 'absolute',
    top: -6,
    right: -6,
    width: TOKENS.touchTarget,
    height: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: TOKENS.radius.pill,
  },
});
