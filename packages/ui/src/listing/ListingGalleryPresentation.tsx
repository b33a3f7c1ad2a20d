import { StyleSheet, View } from 'react-native';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { MediaPlaceholder } from '../states/MediaPlaceholder';
import { useTheme } from '../theme/ThemeProvider';
import { ListingPhoto, PHOTO_HEIGHT, type PhotoStyle } from './ListingPhoto';
import { PhotoPager } from './PhotoPager';
import { usePagerPosition } from './usePagerPosition';

export interface GalleryEntry {
  url: string;
  /** The same picture, made ready for a listing's own page. */
  derivatives?: { detail?: { url?: string | null } | null } | null;
}

export interface ListingGalleryPresentationProps {
  gallery: readonly GalleryEntry[];
  /** The one picture of a listing without a gallery. */
  fallbackUrl?: string | null;
  name: string;
  photoStyle?: PhotoStyle;
  /** What paths of the service are joined to. */
  baseUrl?: string;
}

/** A listing's photos, one at a time. */
export function ListingGalleryPresentation({
  gallery,
  fallbackUrl,
  name,
  photoStyle,
  baseUrl,
}: ListingGalleryPresentationProps) {
  const photos =
    gallery.length > 0
      ? gallery.map(({ url, derivatives }) => ({
          uri: derivatives?.detail?.url || url,
          plain: url,
        }))
      : [fallbackUrl].flatMap((uri) => (uri ? { uri, plain: uri } : []));
  const pager = usePagerPosition(photos.length);

  const [only] = photos;
  if (!only) return <MediaPlaceholder height={PHOTO_HEIGHT} style={photoStyle} />;
  if (photos.length === 1) {
    return <ListingPhoto {...only} {...{ baseUrl, photoStyle }} label={name} index={0} />;
  }
  const { position, goTo } = pager;
  return (
    <Stack gap={2}>
      <PhotoPager pager={pager}>
        {photos.map((photo, index) => (
          <ListingPhoto
            // biome-ignore lint/suspicious/noArrayIndexKey: a merchant may show one picture twice
            key={index}
            {...photo}
            {...{ baseUrl, photoStyle, index }}
            width={pager.width}
            label={`${name}, photo ${index + 1} of ${photos.length}`}
          />
        ))}
      </PhotoPager>
      <Row justify="space-between">
        <Button
          size="sm"
          variant="secondary"
          repeats
          disabled={position === 0}
          onPress={() => goTo(position - 1)}
          testID="gallery-previous"
        >
          Previous
        </Button>
        <ThemedText variant="caption" tone="muted" aria-live="polite" testID="gallery-position">
          {`${position + 1} of ${photos.length}`}
        </ThemedText>
        <Button
          size="sm"
          variant="secondary"
          repeats
          disabled={position === photos.length - 1}
          onPress={() => goTo(position + 1)}
          testID="gallery-next"
        >
          Next
        </Button>
      </Row>
      <Dots count={photos.length} current={position} />
    </Stack>
  );
}

function Dots({ count, current }: { count: number; current: number }) {
  const { text, border } = useTheme();
  return (
    <Row wrap gap={2} justify="center">
      {Array.from({ length: count }, (_, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is nothing but its place
          key={index}
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.dot, { backgroundColor: index === current ? text : border }]}
        />
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: 4 },
});
