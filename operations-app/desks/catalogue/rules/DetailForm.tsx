import { useQuery } from '@tanstack/react-query';
import { Button, ChoiceButtons, Grid, Row, TextInput, ThemedText } from '@vemora/ui';
import {
  type DetailType,
  type SavedDetail,
  saveCategoryDetail,
} from '../../../api/catalogue/catalogueRules';
import { capitals, needed } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { commaList } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { ownDetails } from '../queries';

const TYPES: readonly { value: DetailType; label: string }[] = [
  { value: 'TEXT', label: 'text' },
  { value: 'NUMBER', label: 'number' },
  { value: 'BOOLEAN', label: 'Yes / no' },
  { value: 'MULTI_CHOICE', label: 'Several choices' },
];

const TOGGLES = [
  { name: 'required', label: 'Required in B2C' },
  { name: 'requiredB2b', label: 'Required in B2B' },
  { name: 'requiredC2c', label: 'Required in C2C' },
  { name: 'searchable', label: 'Searchable' },
] as const;

const START = {
  key: '',
  label: '',
  choices: '',
  unit: '',
  dataType: 'TEXT' as DetailType,
  marketplaces: 'B2C,B2B,C2C',
  required: false,
  requiredB2b: false,
  requiredC2c: false,
  searchable: true,
};

const KINDS = { key: needed(), label: needed(), marketplaces: capitals };

const detailToSend = (
  nodeId: string,
  { choices, unit, marketplaces, ...detail }: typeof START,
): SavedDetail => ({
  ...detail,
  categoryId: nodeId,
  unit: unit || undefined,
  options: choices ? commaList(choices) : undefined,
  channels: commaList(marketplaces),
  filterable: true,
});

/** Adds a detail to a category, or changes the one with the same key. */
export function DetailForm({ nodeId }: { nodeId: string }) {
  // Whichever channel the list above shows.
  const own = ownDetails(nodeId);
  useQuery(own);
  const form = useForm(START, {
    kinds: KINDS,
    once: true,
    stays: ['dataType', 'marketplaces', 'required', 'requiredB2b', 'requiredC2c', 'searchable'],
  });
  const save = useWrite({
    form,
    restsOn: asSeen(own, (details) => details),
    send: (_, { still }) => saveCategoryDetail(detailToSend(nodeId, form.values), still),
    done: 'The detail is saved.',
    refresh: [['ops-cat-attrs', nodeId]],
  });
  return (
    <SendForm of={save} label="Save detail">
      <ThemedText variant="subheading">
        Add or change a detail on this node (children inherit it)
      </ThemedText>
      <Grid minColumnWidth={200} maxColumns={2}>
        <TextInput label="Key (e.g. screen_size)" autoCapitalize="none" {...form.field('key')} />
        <TextInput label="Label" {...form.field('label')} />
      </Grid>
      <ChoiceButtons label="Kind of answer" options={TYPES} {...form.choice('dataType')} />
      <TextInput
        label="Choices (comma separated; one choice for text, several for multiple)"
        {...form.field('choices')}
      />
      <Grid minColumnWidth={200} maxColumns={2}>
        <TextInput label="Unit (e.g. GB, inch)" {...form.field('unit')} />
        <TextInput
          label="Marketplaces (B2C, B2B, C2C)"
          autoCapitalize="characters"
          {...form.field('marketplaces')}
        />
      </Grid>
      <Row wrap gap={2}>
        {TOGGLES.map(({ name, label }) => (
          <Button
            key={name}
            size="sm"
            chosen={form.values[name]}
            onPress={form.toggle(name).onToggle}
          >
            {label}
          </Button>
        ))}
      </Row>
    </SendForm>
  );
}
