import { MediaPlaceholder, RemoteImage } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { resolveApiUrl } from '../../../core/client';
import { messageOr } from '../../../desk-kit/outcome/failureWords';
import { FileButtons } from '../../../desk-kit/record/FileButtons';

/** The first photo of a place, and the way to see each of them in full. */
export const LocationPhotos = ({ of: photos, name }: { of: readonly string[]; name: string }) => (
  <FileButtons
    of={photos.map((id) => ({ id, kind: 'Photo' }))}
    find={async (url) => ({ url })}
    failed={messageOr('The photo could not be opened.')}
  >
    <RemoteImage
      uri={resolveApiUrl(photos[0] ?? '')}
      accessible
      accessibilityLabel={`Photo of ${name}`}
      style={styles.photo}
      fallback={<MediaPlaceholder label="Photo not available" style={styles.photo} />}
    />
  </FileButtons>
);

const styles = StyleSheet.create({ photo: { width: 96, height: 96 } });
