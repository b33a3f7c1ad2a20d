import { Image, type ImageSourcePropType } from 'react-native';

export interface MaskProps {
  /** Only its shape counts. */
  picture: ImageSourcePropType;
  color: string;
  size: number;
  onError: () => void;
  testID?: string;
}

/** A packaged picture's shape in a colour. */
export const Mask = ({ picture, color, size, onError, testID }: MaskProps) => (
  <Image
    source={picture}
    tintColor={color}
    resizeMode="contain"
    accessibilityIgnoresInvertColors
    onError={onError}
    testID={testID}
    style={{ width: size, height: size }}
  />
);
