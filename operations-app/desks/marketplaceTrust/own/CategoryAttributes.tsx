import { Badge, Button, Card, Grid, Section, Stack, TextInput } from '@vemora/ui';
import { saveCategoryAttribute } from '../../../api/marketplaceTrust/marketplaceTrust';
import { capitals, needed, pieces, text } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { type Form, useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { categoryAttributes } from '../queries';
import { SAYS } from '../useSafetyWrite';

const NEW_ATTRIBUTE = { category: '', key: '', label: '', type: 'TEXT', unit: '', options: '' };
const KINDS = {
  key: needed({ ...text, whileTyping: (typed: string) => typed.toLowerCase() }),
  label: needed(),
  type: capitals,
  options: pieces,
};

type AttributeForm = Form<typeof NEW_ATTRIBUTE, typeof KINDS>;

/** Draws nothing for other tabs, but keeps what was typed. */
export function CategoryAttributes({ tab }: { tab: string }) {
  const form = useForm(NEW_ATTRIBUTE, { kinds: KINDS });
  return tab === 'attributes' ? (
    <Stack>
      <AttributeEditor form={form} />
      <AttributeList />
    </Stack>
  ) : null;
}

function AttributeEditor({ form }: { form: AttributeForm }) {
  const save = useWrite({
    form,
    send: (required: boolean, { still }) =>
      saveCategoryAttribute(
        {
          categoryId: form.toSend('category', null),
          key: form.toSend('key'),
          label: form.toSend('label'),
          dataType: form.toSend('type', 'TEXT'),
          unit: form.toSend('unit', null),
          options: form.toSend('options', []),
          required,
        },
        still,
      ),
    // The attribute with the same key, which this one replaces.
    restsOn: asSeen(categoryAttributes, ({ attributes }) =>
      attributes.find(
        ({ category_id, key }) =>
          key === form.read('key') && (category_id ?? undefined) === form.read('category'),
      ),
    ),
    ...SAYS,
    refresh: ['marketplace-trust'],
  });
  return (
    <Card>
      <Section
        title="Add or change a category attribute"
        description="Merchants fill attributes on their listings; filterable ones become customer filters once listings carry values. Leave the category empty for an attribute of every category. Brand, condition, price, rating and availability are built in."
      >
        <SendForm
          of={save}
          label="Save attribute"
          onSend={() => save.run(false)}
          beside={
            <Button
              variant="secondary"
              disabled={!form.complete || save.busy}
              onPress={() => save.run(true)}
            >
              Save as required
            </Button>
          }
        >
          <Grid minColumnWidth={260} style={{ alignItems: 'flex-end' }}>
            <TextInput
              label="Category ID (for example mobile-phones-accessories)"
              autoCapitalize="none"
              {...form.field('category')}
            />
            <TextInput label="Key (for example ram)" autoCapitalize="none" {...form.field('key')} />
            <TextInput label="Label customers see" {...form.field('label')} />
            <TextInput
              label="Type (TEXT, NUMBER, BOOLEAN)"
              autoCapitalize="characters"
              {...form.field('type')}
            />
            <TextInput label="Unit, optional (GB, cm, W)" {...form.field('unit')} />
            <TextInput
              label="Allowed values, comma separated (optional)"
              {...form.field('options')}
            />
          </Grid>
        </SendForm>
      </Section>
    </Card>
  );
}

const AttributeList = () => (
  <DeskRead
    of={useRead(categoryAttributes)}
    errorTitle="Could not load the category attributes."
    compact
  >
    {({ attributes }) => (
      <RecordList
        of={attributes}
        rowKey="attribute_id"
        empty={{ icon: 'shield', title: 'No category attributes yet.' }}
      >
        {(attribute) => (
          <ListEntry>
            <RecordLine
              title={attribute.label}
              mark={
                <Badge tone={attribute.active ? 'healthy' : 'neutral'}>
                  {attribute.active ? 'Active' : 'Off'}
                </Badge>
              }
              lines={[
                joined(
                  attribute.category_id || 'every category',
                  attribute.key,
                  lowerCode(attribute.data_type),
                  attribute.unit,
                  attribute.required && 'required',
                  attribute.filterable && 'filter',
                ),
              ]}
            />
          </ListEntry>
        )}
      </RecordList>
    )}
  </DeskRead>
);
