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
import type { SearchText } from '../../../desk-kit/read/useSearchText';
import { type View as CatalogueView, type Filters, SOLD, VIEWS } from './catalogueIndex';

interface Props {
  filters: Filters;
  onView: (view: CatalogueView) => void;
  onChannel: (channel: Filters['channel']) => void;
  onArchived: (archived: boolean) => void;
  search: SearchText;
  /** How large the tree is. */
  counts?: string;
}

export const FilterCard = ({ filters, onView, onChannel, onArchived, search, counts }: Props) => (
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
          value={search.text}
          onChangeText={search.change}
          onSubmit={search.submit}
        />
      </Row>
      <Row wrap gap={2}>
        {/* So that its buttons go on in a second line on a phone. */}
        <View style={{ flexShrink: 1 }}>
          <ChoiceButtons
            label="Selling channel"
            options={SOLD}
            value={filters.channel}
            onValueChange={onChannel}
          />
        </View>
        <Button size="sm" chosen={filters.archived} onPress={() => onArchived(!filters.archived)}>
          Show archived
        </Button>
      </Row>
      {/* Its line is there from the start, so that the tree below doesn't jump. */}
      <ThemedText variant="bodySmall" tone="muted">
        {counts ?? '\u00a0'}
      </ThemedText>
    </Stack>
  </Card>
);
