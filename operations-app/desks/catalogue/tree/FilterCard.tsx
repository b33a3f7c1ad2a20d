import {
  Button,
  Card,
  ChoiceButtons,
  InlineAlert,
  Row,
  SearchField,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { View } from 'react-native';
import type { View as CatalogueView, Filters } from './catalogueIndex';

interface Props {
  filters: Filters;
  onView: (view: CatalogueView) => void;
  onFilter: (change: Partial<Filters>) => void;
  search: string;
  onSearch: (text: string) => void;
  /** How large the tree is. */
  counts?: string;
}

const VIEWS = [
  { value: 'ALL', label: 'All products' },
  { value: 'HEALTH', label: 'Health' },
  { value: 'FARM', label: 'Agricultural supplies' },
] as const;

const SOLD = [
  { value: '', label: 'All selling channels' },
  { value: 'B2C', label: 'Retail' },
  { value: 'B2B', label: 'Wholesale' },
  { value: 'C2C', label: 'Second hand' },
] as const;

export const FilterCard = ({ filters, onView, onFilter, search, onSearch, counts }: Props) => (
  <Card>
    <Stack gap={3}>
      <ChoiceButtons label="View" options={VIEWS} value={filters.view} onValueChange={onView} />
      {filters.view === 'FARM' && (
        <InlineAlert>
          Agricultural supply categories only. Farm-direct produce and animal offers are staged, not
          enabled by this view.
        </InlineAlert>
      )}
      {/* In a row, where it keeps to the height of a field. */}
      <Row>
        <SearchField
          label={filters.view === 'HEALTH' ? 'Find a health category' : 'Find a category'}
          value={search}
          onChangeText={onSearch}
        />
      </Row>
      <Row wrap gap={2}>
        {/* So that its buttons go on in a second line on a phone. */}
        <View style={{ flexShrink: 1 }}>
          <ChoiceButtons
            label="Selling channel"
            options={SOLD}
            value={filters.channel}
            onValueChange={(channel) => onFilter({ channel })}
          />
        </View>
        <Button
          size="sm"
          chosen={filters.archived}
          onPress={() => onFilter({ archived: !filters.archived })}
        >
          Show archived
        </Button>
      </Row>
      {counts && (
        <ThemedText variant="bodySmall" tone="muted">
          {counts}
        </ThemedText>
      )}
    </Stack>
  </Card>
);
