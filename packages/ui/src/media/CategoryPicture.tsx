import type { ReactNode } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useCategoryPictures } from './CategoryPicturesProvider';
import type { CategoryNode } from './categoryNode';
import { categoryPicturePlan } from './categoryPicturePlan';
import { pictureAddress } from './pictureAddress';
import { RemoteImage } from './RemoteImage';
import { useFailedTries } from './useFailedTries';

export interface CategoryPictureProps {
  node: CategoryNode;
  /** Size and shape of the box. */
  style?: StyleProp<ViewStyle>;
  /** Replaces the base address that the provider gives. */
  baseUrl?: string;
  /** Turns a path into the address to load, in place of joining it to the base address. */
  resolveUri?: (path: string) => string;
  /** Shown when there is no picture. */
  fallback?: ReactNode;
  /** A change starts all attempts again. */
  retryKey?: unknown;
}

/** A category's picture; one that is packaged with the application shows at once. */
export function CategoryPicture({
  node,
  style,
  baseUrl,
  resolveUri,
  fallback = null,
  retryKey,
}: CategoryPictureProps) {
  const host = useCategoryPictures();
  const [failed, reportFailure] = useFailedTries(node.id, retryKey);
  const packaged = host?.lookup(node.id);
  const usesPackaged = packaged !== undefined && !failed;
  const base = baseUrl ?? host?.baseUrl() ?? '';
  const plan = categoryPicturePlan(
    node.image_url,
    node.image_fallback_url,
    packaged?.defaultPath,
    usesPackaged,
    resolveUri ?? ((path) => pictureAddress(base, path)),
  );
  const standIn = usesPackaged ? null : fallback;
  return (
    <View testID={`category-picture-${node.id}`} style={[styles.box, style]}>
      {usesPackaged ? (
        <Image key={node.id} {...PICTURE} source={packaged.source} onError={reportFailure} />
      ) : null}
      {plan.primary ? (
        <RemoteImage
          {...PICTURE}
          uri={plan.primary}
          fallbackUri={plan.fallback}
          fallback={standIn}
          retryKey={retryKey}
        />
      ) : (
        standIn
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  picture: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
});

const PICTURE = {
  style: styles.picture,
  resizeMode: 'contain',
  accessible: false,
  accessibilityIgnoresInvertColors: true,
} as const;
