import { Grid, RemoteImage, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import type { ListingMedium } from '../../../api/assets/assetDesk';
import { getBaseUrl } from '../../../core/client';

interface Props {
  of?: readonly ListingMedium[];
  /** What stands below each picture. */
  caption?: (photo: ListingMedium) => string;
}

export const ListingPhotos = ({ of: media = [], caption }: Props) => (
  <Grid minColumnWidth={220}>
    {media
      .filter(({ kind }) => kind === 'PHOTO')
      .map((photo) => (
        <Stack key={photo.media_id} gap={1}>
          <RemoteImage
            uri={photo.storage_key}
            baseUrl={getBaseUrl()}
            style={styles.photo}
            accessible={false}
            aria-hidden
          />
          {caption && (
            <ThemedText variant="caption" tone="muted">
              {caption(photo)}
            </ThemedText>
          )}
        </Stack>
      ))}
  </Grid>
);

const styles = StyleSheet.create({ photo: { width: '100%', height: 180, borderRadius: 8 } });
