import { RemoteImage, Row, spacing, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { getBaseUrl } from '../../../core/serviceAccess';

/** The photos that came with a proposal; nothing where there are none. */
export function ProposalPhotos({ of: photos }: { of: readonly string[] }) {
  if (!photos.length) return null;
  return (
    <Row wrap gap={2}>
      {[...new Set(photos)].map((photo, index) => (
        <RemoteImage
          key={photo}
          uri={photo}
          baseUrl={getBaseUrl()}
          accessibilityLabel={`Product photo ${index + 1}`}
          style={styles.photo}
          fallback={
            <View style={[styles.photo, styles.missing]}>
              <ThemedText variant="caption" tone="muted">
                Photo unavailable
              </ThemedText>
            </View>
          }
        />
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  photo: { width: 100, height: 100 },
  missing: { justifyContent: 'center', padding: spacing(1) },
});
