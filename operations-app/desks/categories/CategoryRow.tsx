import {
  Badge,
  Button,
  focusRing,
  type Interaction,
  Pressable,
  ThemedText,
  useTheme,
} from '@vemora/ui';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionsBeside } from '../../desk-kit/layout/ActionsBeside';
import { type CategoryTree, rateInForce, type ShownCategory } from './categoryTree';
import { lastChange, type Rates } from './rates';

interface Props {
  of: ShownCategory;
  tree: CategoryTree;
  /** Absent until they have been read. */
  rates?: Rates;
  /** What holds where no category on the way up has a rate. */
  withoutRate: string;
  onToggle: (categoryId: string) => void;
  /** Absent where nothing can be changed. */
  onEdit?: (categoryId: string) => void;
}

const INDENT = 18;

/** Remembered, since thousands may show while somebody types into the open editor. */
export const CategoryRow = memo(function CategoryRow({
  of: shown,
  tree,
  rates,
  withoutRate,
  onToggle,
  onEdit,
}: Props) {
  const theme = useTheme();
  const { category, level, children, expanded, within } = shown;
  const { category_id: id } = category;
  const own = rates?.get(id);
  const changed = own && lastChange(own);
  const rate = rates && rateInForce(tree, rates, category, withoutRate);
  const mark = expanded === undefined ? '' : expanded ? '▾ ' : '▸ ';
  const words = (
    <>
      <ThemedText style={level === 0 && styles.top}>
        {`${mark}${category.name}${children ? ` (${children})` : ''}`}
      </ThemedText>
      {[within, changed].filter(Boolean).map((line) => (
        <ThemedText key={line} variant="bodySmall" tone="muted">
          {line}
        </ThemedText>
      ))}
    </>
  );
  return (
    <View style={{ paddingLeft: INDENT * level }}>
      <ActionsBeside
        name={category.name}
        actions={
          <>
            {rate && <Badge tone={rate.tone}>{rate.label}</Badge>}
            {onEdit && (
              <Button size="sm" variant="secondary" onPress={() => onEdit(id)}>
                Edit
              </Button>
            )}
          </>
        }
      >
        {expanded === undefined ? (
          words
        ) : (
          <Pressable
            role="button"
            aria-expanded={expanded}
            onPress={() => onToggle(id)}
            style={({ focused }: Interaction) => [styles.toggle, focused && focusRing(theme.text)]}
          >
            {words}
          </Pressable>
        )}
      </ActionsBeside>
    </View>
  );
});

const styles = StyleSheet.create({
  top: { fontWeight: '700' },
  toggle: { minHeight: 44, justifyContent: 'center' },
});
