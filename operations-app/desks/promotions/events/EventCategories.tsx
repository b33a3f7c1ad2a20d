import { useQuery } from '@tanstack/react-query';
import { Button, InlineAlert, Row, Select, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Note } from '../../../desk-kit/layout/Note';
import { anyMessage } from '../../../desk-kit/outcome/failureWords';
import { eventCategories } from '../queries';

const MOST = 100;

interface Props {
  chosen: readonly string[];
  onChange: (categoryIds: string[]) => void;
}

/** The categories that an event is narrowed to. */
export function EventCategories({ chosen, onChange }: Props) {
  const categories = useQuery(eventCategories);
  const [picked, setPicked] = useState('');
  const known = categories.isError ? [] : (categories.data ?? []);
  const taken = new Set(chosen);
  const options = known
    .filter(({ id, status }) => status === 'ACTIVE' && !taken.has(id))
    .map(({ id, name, path }) => ({ value: id, label: path || name }));
  const nameOf = (id: string) => known.find((category) => category.id === id)?.name ?? id;
  return (
    <Stack gap={2}>
      {categories.isError && (
        <InlineAlert
          tone="alert"
          action={{
            label: 'Try again',
            loading: categories.isFetching,
            onPress: () => categories.refetch(),
          }}
        >
          {`Category selector unavailable: ${anyMessage(categories.error)}`}
        </InlineAlert>
      )}
      <Row wrap gap={2} align="flex-end">
        <View style={styles.picker}>
          <Select
            label="Eligible category (none selected = all eligible retail/restaurant categories)"
            searchable
            options={[{ value: '', label: 'Select category' }, ...options]}
            value={picked}
            onValueChange={setPicked}
          />
        </View>
        <Row>
          <Button
            variant="secondary"
            disabled={!picked || taken.has(picked) || chosen.length >= MOST}
            onPress={() => {
              onChange([...chosen, picked]);
              setPicked('');
            }}
          >
            Add category
          </Button>
        </Row>
      </Row>
      {picked !== '' && <Note>Not on the list yet.</Note>}
      {chosen.map((id) => (
        <Row key={id} gap={2}>
          <ThemedText style={styles.name}>{nameOf(id)}</ThemedText>
          <Button
            size="sm"
            variant="secondary"
            onPress={() => onChange(chosen.filter((one) => one !== id))}
          >
            Remove
          </Button>
        </Row>
      ))}
    </Stack>
  );
}

const styles = StyleSheet.create({
  picker: { flexGrow: 1, flexShrink: 1, flexBasis: 260 },
  name: { flexShrink: 1, minWidth: 0 },
});
