import { useQuery } from '@tanstack/react-query';
import { Badge, Button, Card, Grid, Section, Stack, TextInput } from '@vemora/ui';
import { useState } from 'react';
import {
  type CategoryAttribute,
  saveCategoryAttribute,
} from '../../../api/marketplaceTrust/marketplaceTrust';
import { capitals, needed, pieces, text } from '../../../desk-kit/form/kinds';
import { SendForm } from '../../../desk-kit/form/SendForm';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { ListEntry } from '../../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { joined, lowerCode } from '../../../desk-kit/words';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { categoryAttributes } from '../queries';
import { safetyWrite } from '../safetyWrite';

const KEY_KINDS = { key: needed({ ...text, whileTyping: (typed) => typed.toLowerCase() }) };
const DETAIL_KINDS = { label: needed(), type: capitals, options: pieces };

/** What makes an attribute another one. */
const useAttributeKey = () => useForm({ category: '', key: '' }, { kinds: KEY_KINDS });

/** What is said of it; what nobody has changed here is as it is stored. */
const useAttributeDetails = (stored: CategoryAttribute | undefined) =>
  useForm(
    {
      label: stored?.label ?? '',
      type: stored?.data_type ?? 'TEXT',
      unit: stored?.unit ?? '',
      options: stored?.options?.join(', ') ?? '',
    },
    { kinds: DETAIL_KINDS },
  );

interface AttributeForms {
  attribute: ReturnType<typeof useAttributeKey>;
  details: ReturnType<typeof useAttributeDetails>;
}

/** The attribute with the typed key, which a save replaces. */
const storedFor = (
  { attributes }: { attributes: readonly CategoryAttribute[] },
  attribute: AttributeForms['attribute'],
) =>
  attributes.find(
    ({ category_id, key }) =>
      key === attribute.read('key') && (category_id || undefined) === attribute.read('category'),
  );

/** Draws nothing for other tabs, but keeps what was typed. */
export function CategoryAttributes({ tab }: { tab: string }) {
  const isShown = tab === 'attributes';
  const { data } = useQuery({ ...categoryAttributes, enabled: isShown });
  const attribute = useAttributeKey();
  const details = useAttributeDetails(data && storedFor(data, attribute));
  return isShown ? (
    <Stack>
      <AttributeEditor attribute={attribute} details={details} />
      <AttributeList />
    </Stack>
  ) : null;
}

function AttributeEditor({ attribute, details }: AttributeForms) {
  /** Whether it was last saved as required: the same doesn't go out twice, the other still may. */
  const [savedAs, setSavedAs] = useState<boolean>();
  const form = sentTogether(attribute, details);
  const save = useWrite({
    form,
    send: (required: boolean, { still }) =>
      saveCategoryAttribute(
        {
          categoryId: attribute.toSend('category', null),
          key: attribute.toSend('key'),
          label: details.toSend('label'),
          dataType: details.toSend('type', 'TEXT'),
          unit: details.toSend('unit', null),
          options: details.toSend('options', []),
          required,
        },
        still,
      ),
    restsOn: asSeen(categoryAttributes, (now) => storedFor(now, attribute)),
    ...safetyWrite,
    refresh: ['marketplace-trust'],
  });
  const saveAs = async (required: boolean) => {
    if (await save.run(required)) setSavedAs(required);
  };
  const isSentAs = (required: boolean) => form.isSent && savedAs === required;
  return (
    <Card>
      <Section
        title="Add or change a category attribute"
        description="Merchants fill attributes on their listings; filterable ones become customer filters once listings carry values. Leave the category empty for an attribute of every category. Brand, condition, price, rating and availability are built in."
      >
        <SendForm
          of={save}
          form={{ ...form, isSent: isSentAs(false) }}
          label="Save attribute"
          byButtonOnly
          onSend={() => saveAs(false)}
          beside={
            <Button
              variant="secondary"
              disabled={!form.complete || save.busy || isSentAs(true)}
              onPress={() => saveAs(true)}
            >
              Save as required
            </Button>
          }
        >
          <Grid minColumnWidth={260} style={{ alignItems: 'flex-end' }}>
            <TextInput
              label="Category ID (for example mobile-phones-accessories)"
              autoCapitalize="none"
              {...attribute.field('category')}
            />
            <TextInput
              label="Key (for example ram)"
              autoCapitalize="none"
              {...attribute.field('key')}
            />
            <TextInput label="Label customers see" {...details.field('label')} />
            <TextInput
              label="Type (TEXT, NUMBER, BOOLEAN)"
              autoCapitalize="characters"
              {...details.field('type')}
            />
            <TextInput label="Unit, optional (GB, cm, W)" {...details.field('unit')} />
            <TextInput
              label="Allowed values, comma separated (optional)"
              {...details.field('options')}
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
