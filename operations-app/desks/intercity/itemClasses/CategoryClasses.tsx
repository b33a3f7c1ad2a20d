import { useQueryClient } from '@tanstack/react-query';
import { Card, Grid, Row, Section, Select, Stack, ThemedText } from '@vemora/ui';
import { StyleSheet, View } from 'react-native';
import { type ItemClassList, setCategoryItemClass } from '../../../api/intercity/itemClasses';
import { Note } from '../../../desk-kit/layout/Note';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { itemClasses } from '../queries';
import type { Right } from '../useIntercityRight';

interface Props extends Pick<ItemClassList, 'categories' | 'classes'> {
  right: Right;
}

interface Change {
  category: ItemClassList['categories'][number];
  classId: string | null;
}

const NO_CLASS = { value: '', label: 'No class' };

/** To which class the products of each category belong. */
export function CategoryClasses({ categories, classes, right }: Props) {
  const queries = useQueryClient();
  const change = useWrite({
    of: ({ category: { categoryId, name } }) => ({ id: categoryId, name }),
    send: async ({ category: { categoryId }, classId }: Change) => {
      const reason = 'Item class set on the Intercity screen';
      const answer = await setCategoryItemClass(categoryId, { classId, reason });
      // Until they are read again, so that the choice doesn't jump back.
      queries.setQueryData(
        itemClasses.queryKey,
        (now) =>
          now && {
            ...now,
            categories: now.categories.map((one) =>
              one.categoryId === categoryId ? { ...one, classId } : one,
            ),
          },
      );
      return answer;
    },
    // The choice itself shows it.
    done: null,
    failed: 'The category was not changed.',
    refresh: ['item-classes'],
    refreshAlways: true,
  });
  const options = [
    NO_CLASS,
    ...classes.map(({ classId, name }) => ({ value: classId, label: name })),
  ];
  return (
    <Card>
      <Section title="Class of each product category">
        {categories.length === 0 && <Note>No product categories yet.</Note>}
        <Grid minColumnWidth={300} maxColumns={3} gap={4}>
          {categories.map((category) => {
            const { categoryId, name, classId } = category;
            const value = classId ?? NO_CLASS.value;
            return (
              <Stack key={categoryId} gap={1}>
                <Row gap={2} justify="space-between">
                  <ThemedText style={styles.name}>{name}</ThemedText>
                  {right.shown ? (
                    <View style={styles.choice}>
                      <Select
                        label={name}
                        hideLabel
                        options={options}
                        value={value}
                        disabled={change.busy || !right.inForce}
                        onValueChange={(next) => {
                          if (next !== value) change.run({ category, classId: next || null });
                        }}
                      />
                    </View>
                  ) : (
                    <ThemedText tone="muted">
                      {(options.find((one) => one.value === value) ?? NO_CLASS).label}
                    </ThemedText>
                  )}
                </Row>
                <Outcome of={change} about={categoryId} />
              </Stack>
            );
          })}
        </Grid>
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({
  name: { flexShrink: 1, minWidth: 0 },
  choice: { width: 180 },
});
