/*
 * Lists the chosen categories with their requirements and a button to remove each, or a hint when
 * there are none. Like a controlled input it keeps nothing itself: pressing a button only reports
 * the id, and the row goes once the caller passes a selection without it.
 */
import { StyleSheet, View } from 'react-native';
import type { BusinessCategoryOption } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { ThemedText } from '../../components/Text';
import { Icon } from '../../icons/Icon';
import { Row, Stack } from '../../layout/Arrange';
import { CategoryPicture } from '../../media/CategoryPicture';

export interface SelectedCategorySummaryProps {
  /**
   * The categories to look ids up in, not just the chosen ones.
   */
  categories: readonly BusinessCategoryOption[];
  /** The ids of the chosen ones. */
  selected: readonly string[];
  onRemove: (id: string) => void;
  /**
   * Stands on the hint as well as on the list, and begins the names of the remove buttons.
   */
  testID?: string;
}

/** What was chosen in the grid, with what the marketplace asks for each. */
export function SelectedCategorySummary({
  categories,
  selected,
  onRemove,
  testID = 'business-categories-selected',
}: SelectedCategorySummaryProps) {
  // Rows follow the order of the categories, not that of choosing, and ids without a category drop
  // out. With categories a, b, c and the selection c, x, a, the rows are a and c and the heading
  // counts 2.
  const chosen = categories.filter(({ id }) => selected.includes(id));
  if (chosen.length === 0) {
    return (
      <ThemedText tone="muted" testID={testID}>
        No category chosen yet. Choose at least one.
      </ThemedText>
    );
  }
  return (
    <Stack gap={2} testID={testID}>
      <ThemedText variant="label" style={styles.bold}>
        {`You chose ${chosen.length} ${chosen.length === 1 ? 'category' : 'categories'}:`}
      </ThemedText>
      {chosen.map((category) => (
        <Row key={category.id}>
          <CategoryPicture
            node={category}
            style={styles.picture}
            fallback={<Icon name="store" size={24} />}
          />
          <View style={styles.texts}>
            <ThemedText>{category.name}</ThemedText>
            {category.requirement ? (
              <ThemedText variant="caption" tone="muted">
                {category.requirement}
              </ThemedText>
            ) : null}
          </View>
          <Button
            size="sm"
            variant="secondary"
            accessibilityLabel={`Remove ${category.name}`}
            onPress={() => onRemove(category.id)}
            testID={`${testID}-remove-${category.id}`}
          >
            Remove
          </Button>
        </Row>
      ))}
    </Stack>
  );
}

/**
 * The minimum width of 0 lets the text column shrink, so that a long requirement wraps instead of
 * pushing the button out of the row.
 */
const styles = StyleSheet.create({
  bold: { fontWeight: '700' },
  picture: { width: 48, height: 48, borderRadius: 6 },
  texts: { flex: 1, minWidth: 0 },
});
