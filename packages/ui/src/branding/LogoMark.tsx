import { Image, View } from 'react-native';
import type { ThemeBrand } from '../theme/themes';
import { BRAND_PICTURES } from './logoPictures';

interface Props {
  /** Width and height in points. */
  size: number;
  brand?: ThemeBrand;
}

/** A brand's mark alone, as decoration. */
export function LogoMark({ size, brand = 'consumer' }: Props) {
  return (
    <View aria-hidden>
      <Image
        source={BRAND_PICTURES[brand]}
        resizeMode="cover"
        accessibilityIgnoresInvertColors
        testID="logo-mark"
        style={{ width: size, height: size, borderRadius: size * 0.22 }}
      />
    </View>
  );
}
