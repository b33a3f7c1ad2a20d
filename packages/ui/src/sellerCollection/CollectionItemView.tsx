import { StyleSheet, View } from 'react-native';
import { accentColor } from '../components/accent';
import { Badge } from '../components/Badge';
import { focusRing, type Interaction } from '../components/interaction';
import { Pressable } from '../components/Pressable';
import { ThemedText } from '../components/Text';
import { formatUgx } from '../format/format';
import { Icon } from '../icons/Icon';
import { Row } from '../layout/Arrange';
import { RemoteImage } from '../media/RemoteImage';
import { useTheme } from '../theme/ThemeProvider';
import { spacing, TOKENS } from '../theme/tokens';
import type { CollectionItem, SellerCollectionProps } from './collectionRecords';
import {
  codeWords,
  detailLine,
  packLine,
  packPrice,
  plural,
  priceText,
  stockText,
  wholesaleStatus,
} from './itemTexts';
import { statusTone } from './statusTone';
import type { Collection } from './useSellerCollection';

interface Props extends Pick<SellerCollectionProps, 'resolveImage' | 'onOpen'> {
  of: Collection;
  item: CollectionItem;
}

/** One listing: a card in the grid, a row in the list. */
export function CollectionItemView({ of: collection, item, resolveImage, onOpen }: Props) {
  const theme = useTheme();
  const { isSimple, isChanging, view, bulk } = collection;
  const isCard = view === 'grid';
  const { isMatching, ids } = bulk.selection;
  const isTicked = isChanging && (isMatching || ids.includes(item.id));
  const accent = accentColor(theme);

  const path = item.image || undefined;
  const picture = (
    <View
      style={[
        styles.picture,
        { backgroundColor: theme.neutralBg },
        isCard ? styles.cardPicture : isSimple ? styles.largePicture : styles.smallPicture,
      ]}
    >
      <RemoteImage
        uri={path && resolveImage ? resolveImage(path) : path}
        fallback={<Icon name="image-off" size={24} color={theme.textMuted} />}
        resizeMode="cover"
        accessible={false}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );

  return (
    <View
      style={[
        isCard ? styles.card : styles.row,
        { borderColor: theme.border, backgroundColor: theme.elevated },
        isTicked && (isCard ? { borderColor: accent } : { backgroundColor: theme.neutralBg }),
      ]}
    >
      {isChanging && (
        <Pressable
          accessibilityRole="checkbox"
          accessibilityLabel={`Select ${item.name}`}
          aria-checked={isTicked}
          disabled={isMatching || bulk.busy}
          onPress={() => bulk.toggle(item.id)}
          testID={`collection-select-${item.id}`}
          style={({ focused }: Interaction) => [styles.tick, focused && focusRing(accent, -2)]}
        >
          <Icon
            name={isTicked ? 'square-check' : 'square'}
            size={22}
            color={isTicked ? accent : theme.textMuted}
          />
        </Pressable>
      )}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Open ${item.name}`}
        onPress={() => onOpen(item)}
        testID={`collection-open-${item.id}`}
        style={({ pressed, hovered, focused }: Interaction) => [
          isCard ? styles.cardBody : styles.rowBody,
          (pressed || hovered) && { backgroundColor: theme.neutralBg },
          focused && focusRing(accent, -2),
        ]}
      >
        {picture}
        <View style={styles.texts}>
          <Words item={item} isSimple={isSimple} />
          <Marks of={collection} item={item} />
        </View>
        {isSimple && !isCard && <Icon name="chevron-right" size={20} color={theme.textMuted} />}
      </Pressable>
    </View>
  );
}

function Words({ item, isSimple }: { item: CollectionItem; isSimple: boolean }) {
  const details = isSimple ? packLine(item) : detailLine(item);
  return (
    <>
      <ThemedText variant="label" numberOfLines={2}>
        {item.name}
      </ThemedText>
      {details !== '' && (
        <ThemedText variant="caption" tone="muted" numberOfLines={2}>
          {details}
        </ThemedText>
      )}
      <ThemedText variant="bodySmall">
        {isSimple ? packPrice(item) : priceText(item)}
        {item.promotion && (
          <ThemedText variant="bodySmall" tone="accent">
            {` Campaign ${formatUgx(item.promotion.price)}`}
          </ThemedText>
        )}
      </ThemedText>
    </>
  );
}

/** What the stock was, is, or may be. */
function stockNow({ read, offline }: Collection, item: CollectionItem): string {
  const isCounted = typeof item.availableSellingUnits === 'number';
  if (read.isError) return 'Stock not known';
  return offline && isCounted ? `Last check: ${stockText(item)}` : stockText(item);
}

function Marks({ of: collection, item }: Pick<Props, 'of' | 'item'>) {
  const { isSimple } = collection;
  const leads = item.leads ?? 0;
  return (
    <Row wrap gap={1}>
      {(item.status || isSimple) && (
        <Badge tone={statusTone(item.status)}>
          {isSimple ? wholesaleStatus(item) : codeWords(item.status)}
        </Badge>
      )}
      {isSimple && (
        <ThemedText variant="bodySmall" style={styles.stock}>
          {stockNow(collection, item)}
        </ThemedText>
      )}
      {item.availability === 'UNAVAILABLE' && <Badge tone="warning">sold out / unavailable</Badge>}
      {leads > 0 && <Badge tone="info">{`${leads} ${plural(leads, 'lead')}`}</Badge>}
    </Row>
  );
}

const styles = StyleSheet.create({
  card: {
    width: 172,
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
    overflow: 'hidden',
  },
  row: {
    flexDirection: 'row',
    borderWidth: 1,
    borderRadius: TOKENS.radius.md,
    overflow: 'hidden',
  },
  tick: {
    minWidth: TOKENS.touchTarget,
    minHeight: TOKENS.touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cardBody: { flexGrow: 1 },
  rowBody: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingRight: spacing(2) },
  picture: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  cardPicture: { width: '100%', height: 120 },
  largePicture: { width: 96, height: 96 },
  smallPicture: { width: 56, height: 56 },
  texts: { flexShrink: 1, flexGrow: 1, minWidth: 0, gap: 2, padding: spacing(2) },
  stock: { fontWeight: '600' },
});
