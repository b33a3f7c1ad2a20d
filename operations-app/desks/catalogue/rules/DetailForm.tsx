import { Button, ChoiceButtons, Grid, Row, TextInput, ThemedText } from '@vemora/ui';
import {
  type DetailType,
  type SavedDetail,
  saveCategoryDetail,
} from '../../../api/catalogue/catalogueRules';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { useForm } from '../../../desk-kit/form/useForm';
import { commaList } from '../../../desk-kit/typedValues';
import { useWrite } from '../../../desk-kit/write/useWrite';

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

const EMPTIED = { key: '', label: '', choices: '', unit: '' };
const START = {
  ...EMPTIED,
  dataType: 'TEXT' as DetailType,
  marketplaces: 'B2C,B2B,C2C',
  required: false,
  requiredB2b: false,
  requiredC2c: false,
  searchable: true,
};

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
  const form = useForm(START);
  const save = useWrite({
    send: () => saveCategoryDetail(detailToSend(nodeId, form.values)),
    refresh: [['ops-cat-attrs', nodeId]],
  });
  return (
    <SendForm
      of={save}
      label="Save detail"
      ready={form.values.key !== '' && form.values.label !== ''}
      onSend={async () => {
        if (await save.run()) form.set(EMPTIED);
      }}
    >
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
          value={form.values.marketplaces}
          onChangeText={(typed) => form.set({ marketplaces: typed.toUpperCase() })}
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
