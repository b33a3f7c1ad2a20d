/*
 * Draws the categories as a wrapping row of picture tiles that act as toggles. It holds no state:
 * the caller passes the selection, hears of each press, and must pass a new selection for a tile
 * to change. A chosen tile differs in button variant, in text colour, by a tick before its name
 * and in its spoken label, so the choice doesn't hang on colour alone. A badge comes from the
 * caller's status or else from the category's vertical.
 */
import { StyleSheet, View } from 'react-native';
import type { BusinessCategoryOption } from '../../account/onboardingRecords';
import { Badge } from '../../components/Badge';
import { Button } from '../../components/Button';
import { Text } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { Row } from '../../layout/Arrange';
import { CategoryPicture } from '../../media/CategoryPicture';
import { useTheme } from '../../theme/ThemeProvider';
import { spacing, TOKENS, TYPE } from '../../theme/tokens';
import { categoryPictureBase } from './categoryPictureBase';

/** What is special about selling in a part of the marketplace. */
const VERTICAL_BADGE = new Map([
  ['RESTAURANT', 'Food service'],
  ['MOTORS', 'Separate approval'],
  ['PROPERTY', 'Separate approval'],
]);

export interface BusinessCategoryGridProps {
  /** In the order to show. */
  categories: readonly BusinessCategoryOption[];
  /** The ids of the chosen ones. */
  selected: readonly string[];
  /**
   * Called on every press, whether the category is chosen or not; adding or removing it is up to
   * the caller.
   */
  onToggle: (id: string) => void;
  /** What to say of a category in place of what its part of the marketplace says. */
  statusOf?: (id: string) => string | null | undefined;
  /**
   * Also begins the name of each tile: by default an id of food gives business-categories-food.
   */
  testID?: string;
}

/** What a business may sell or provide, in pictures. */
export function BusinessCategoryGrid({
  categories,
  selected,
  onToggle,
  statusOf,
  testID = 'business-categories',
}: BusinessCategoryGridProps) {
  const theme = useTheme();
  const baseUrl = categoryPictureBase();
  return (
    <Row wrap gap={2} align="stretch" testID={testID}>
      {categories.map((category) => {
        const chosen = selected.includes(category.id);
        const status = statusOf?.(category.id);
        // An empty status falls back just as a missing one does. For the vertical MOTORS, null
        // gives the badge Separate approval, while a status of Approved takes its place. A
        // category without a vertical finds no entry and shows no badge.
        const badge = status || VERTICAL_BADGE.get(category.vertical ?? '');
        // Name and fallback icon must stand out from the button's own background, which changes
        // with the variant.
        const color = chosen ? theme.onPrimaryAction : theme.text;
        return (
          <Button
            key={category.id}
            variant={chosen ? 'primary' : 'secondary'}
            accessibilityLabel={[category.name, chosen && 'selected', status]
              .filter(Boolean)
              .join(', ')}
            onPress={() => onToggle(category.id)}
            testID={`${testID}-${category.id}`}
            style={styles.tile}
          >
            <View style={styles.content}>
              <CategoryPicture
                node={category}
                baseUrl={baseUrl}
                style={styles.picture}
                fallback={<Icon name="store" size={32} color={color} />}
              />
              <Text style={[styles.name, { color }]}>
                {chosen ? `✓ ${category.name}` : category.name}
              </Text>
              {badge && <Badge>{badge}</Badge>}
            </View>
          </Button>
        );
      })}
    </Row>
  );
}

/**
 * Tiles start from a width of 150 and grow to fill their row, within 140 and 220.
 */
const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    flexBasis: 150,
    minWidth: 140,
    maxWidth: 220,
    alignSelf: 'stretch',
    paddingHorizontal: spacing(2),
  },
  content: { flexShrink: 1, alignItems: 'center', gap: spacing(1) },
  picture: { width: 72, height: 72, borderRadius: TOKENS.radius.md },
  name: { ...TYPE.label, fontWeight: '700', textAlign: 'center' },
});
