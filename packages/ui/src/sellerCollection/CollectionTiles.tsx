import { StyleSheet, View } from 'react-native';
import { accentColor } from '../components/accent';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { ThemedText } from '../components/Text';
import { Icon } from '../icons/Icon';
import { Row } from '../layout/Arrange';
import { CategoryPicture } from '../media/CategoryPicture';
import { RemoteImage } from '../media/RemoteImage';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';
import type { CollectionTile, SellerCollectionProps } from './collectionRecords';
import { plural } from './itemTexts';
import { StoreCategoryGrid } from './StoreCategoryGrid';
import type { Collection } from './useSellerCollection';

/** Those whose tiles stand for categories of the marketplace. */
const CATEGORY_TILES = ['OFFERS', 'C2C'];

const spoken = ({ name, count }: { name: string; count: number }) =>
  `${name}, ${count} ${plural(count, 'item')}`;

interface Props extends Pick<SellerCollectionProps, 'resolveImage' | 'tileNoun'> {
  of: Collection;
  tiles: readonly CollectionTile[];
}

/** What is below the open category or section. */
export function CollectionTiles({ of: collection, tiles, resolveImage, tileNoun }: Props) {
  const theme = useTheme();
  const { contextKey, isSimple, bulk, open } = collection;
  const resolved = (path: string) => resolveImage?.(path) || path;

  if (isSimple || contextKey === 'STORE') {
    return (
      <StoreCategoryGrid
        tiles={tiles.map(({ categoryImage, image, ...tile }) => ({
          ...tile,
          image: categoryImage || (isSimple ? image : undefined),
        }))}
        colors={theme}
        disabled={bulk.busy}
        resolveImage={resolved}
        fallback={<Icon name="grid" size={28} color={theme.textMuted} />}
        onOpen={open}
        accessibilityLabel={spoken}
        testID="collection-tiles"
        tileTestIDPrefix="collection-tile-"
      />
    );
  }

  const pictureOf = ({ id, name, image, categoryImage }: CollectionTile) => {
    if (CATEGORY_TILES.includes(contextKey)) {
      return (
        <CategoryPicture
          node={{ id, name, image_url: categoryImage }}
          resolveUri={resolved}
          fallback={<Icon name="grid" size={28} color={theme.textMuted} />}
          style={StyleSheet.absoluteFill}
        />
      );
    }
    return (
      <RemoteImage
        uri={image && resolveImage ? resolveImage(image) : image}
        fallback={
          <Icon name={tileNoun === 'section' ? 'menu' : 'grid'} size={28} color={theme.textMuted} />
        }
        resizeMode="cover"
        accessible={false}
        style={StyleSheet.absoluteFill}
      />
    );
  };

  return (
    <Row wrap gap={2} align="stretch" testID="collection-tiles">
      {tiles.map((tile) => (
        <Pressable
          key={tile.id}
          accessibilityRole="button"
          accessibilityLabel={spoken(tile)}
          onPress={() => open(tile.id)}
          testID={`collection-tile-${tile.id}`}
          style={({ hovered, focused }: Interaction) => [
            styles.tile,
            {
              borderColor: hovered ? theme.textMuted : theme.border,
              backgroundColor: theme.elevated,
            },
            focused && focusRing(accentColor(theme)),
          ]}
        >
          <View style={[styles.picture, { backgroundColor: theme.neutralBg }]}>
            {pictureOf(tile)}
          </View>
          <View style={styles.texts}>
            <ThemedText variant="label" numberOfLines={2}>
              {tile.name}
            </ThemedText>
            <ThemedText variant="caption" tone="muted">
              {tile.count}
            </ThemedText>
          </View>
        </Pressable>
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  tile: { width: 150, borderWidth: 1, borderRadius: TOKENS.radius.md, overflow: 'hidden' },
  picture: { height: 84, alignItems: 'center', justifyContent: 'center' },
  texts: { padding: spacing(2) },
});
