import { Button, MediaPlaceholder, openAddress, RemoteImage, Row } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import { resolveApiUrl } from '../../../core/client';
import { messageOr } from '../../../desk-kit/write/failureWords';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';

/** The first photo of a place, and the way to see each of them in full. */
export function LocationPhotos({ of: photos, name }: { of: readonly string[]; name: string }) {
  const open = useWrite({
    done: null,
    send: (photo: string) => openAddress(resolveApiUrl(photo)),
    failed: messageOr('The photo could not be opened.'),
  });
  const [first] = photos;
  if (first === undefined) return null;
  return (
    <>
      <Row wrap gap={2}>
        <RemoteImage
          uri={resolveApiUrl(first)}
          accessible
          accessibilityLabel={`Photo of ${name}`}
          style={styles.photo}
          fallback={<MediaPlaceholder label="Photo not available" style={styles.photo} />}
        />
        {photos.map((photo, place) => (
          <Button
            key={photo}
            variant="secondary"
            size="sm"
            onPress={() => open.run(photo)}
          >{`Photo ${place + 1}`}</Button>
        ))}
      </Row>
      <Outcome of={open} />
    </>
  );
}

const styles = StyleSheet.create({ photo: { width: 96, height: 96 } });
