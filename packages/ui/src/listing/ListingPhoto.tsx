import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';
import { RemoteImage } from '../media/RemoteImage';
import { MediaPlaceholder } from '../states/MediaPlaceholder';
import { useTheme } from '../theme/ThemeProvider';

export const PHOTO_HEIGHT = 260;

/** For a picture and for what stands in for it. */
export type PhotoStyle = StyleProp<ViewStyle & ImageStyle>;

interface Props {
  uri: string;
  /** The picture as it was uploaded, where `uri` is one made from it. */
  plain: string;
  baseUrl?: string;
  photoStyle?: PhotoStyle;
  /** Of the pager around it. */
  width?: number;
  label: string;
  index: number;
}

export function ListingPhoto({ uri, plain, baseUrl, photoStyle, width, label, index }: Props) {
  const { surface } = useTheme();
  const style = [photoStyle, width !== undefined && { width }];
  return (
    <RemoteImage
      uri={uri}
      fallbackUri={plain}
      baseUrl={baseUrl}
      resizeMode="contain"
      accessible
      accessibilityLabel={label}
      style={[{ width: '100%', height: PHOTO_HEIGHT, backgroundColor: surface }, style]}
      testID={`product-photo-${index}`}
      fallback={
        <MediaPlaceholder
          height={PHOTO_HEIGHT}
          style={style as StyleProp<ViewStyle>}
          testID={`product-photo-${index}`}
        />
      }
    />
  );
}
