import { Button, Row, SearchField, Stack, ThemedText } from '@vemora/ui';
import { useState } from 'react';
import { matchesWholesale } from '../wholesaleAccess';
import type { ChosenCategory } from './ChangeCommission';

const AT_ONCE = 30;

interface Props {
  chosen?: ChosenCategory;
  categories: readonly ChosenCategory[];
  /** Called with nothing for all wholesale sales. */
  onChoose: (category: ChosenCategory | undefined) => void;
}

/** What a new rate is for. There are too many categories to list them all. */
export function CategoryChoice({ chosen, categories, onChoose }: Props) {
  const [open, setOpen] = useState(false);
  const [search, setSearch] = useState('');
  const choose = (category?: ChosenCategory) => {
    onChoose(category);
    setOpen(false);
  };
  return (
    <Stack gap={2}>
      <Row>
        <Button
          variant="secondary"
          trailingIcon={open ? 'chevron-up' : 'chevron-down'}
          onPress={() => setOpen(!open)}
        >
          {chosen?.label ?? 'All wholesale sales (default)'}
        </Button>
      </Row>
      {open && (
        <>
          <SearchField label="Find category" value={search} onChangeText={setSearch} />
          <Row wrap gap={2}>
            <Button variant="secondary" size="sm" onPress={() => choose()}>
              All wholesale sales
            </Button>
            {categories
              .filter(({ label }) => matchesWholesale(search, label))
              .slice(0, AT_ONCE)
              .map((category) => (
                <Button
                  key={category.id}
                  variant="secondary"
                  size="sm"
                  onPress={() => choose(category)}
                >
                  {category.label}
                </Button>
              ))}
          </Row>
          <ThemedText variant="bodySmall" tone="muted">
            Search to narrow the category list.
          </ThemedText>
        </>
      )}
    </Stack>
  );
}
