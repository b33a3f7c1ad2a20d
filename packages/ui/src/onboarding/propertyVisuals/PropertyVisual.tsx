import { type DimensionValue, Image, StyleSheet, View } from 'react-native';
import { Icon } from '../../icons/Icon';
import type { IconName } from '../../icons/iconNames';
import { useFailedTries } from '../../media/useFailedTries';
import { TOKENS } from '../../theme/tokens';
import { PROPERTY_VISUALS, propertyVisualKey } from './propertyPictures';

export interface PropertyVisualProps {
  /** A key of the pictures; another text shows the icon. */
  visual: string;
  width?: DimensionValue;
  height?: DimensionValue;
  /** Stands in for a picture that isn't there. */
  fallback?: IconName;
}

/** A picture about land or houses, beside words that say the same. */
export function PropertyVisual({
  visual,
  width = '100%',
  height = 90,
  fallback = 'home',
}: PropertyVisualProps) {
  const [failed, reportFailure] = useFailedTries(visual);
  return (
    <View aria-hidden style={[styles.frame, { width, height }]}>
      {propertyVisualKey(visual) && !failed ? (
        <Image
          key={visual}
          source={PROPERTY_VISUALS[visual]}
          resizeMode="cover"
          accessible={false}
          accessibilityIgnoresInvertColors
          onError={reportFailure}
          style={styles.picture}
        />
      ) : (
        <Icon name={fallback} size={32} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: TOKENS.radius.md,
  },
  picture: { width: '100%', height: '100%' },
});
