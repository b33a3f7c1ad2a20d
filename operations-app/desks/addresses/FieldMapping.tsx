import { Badge, Card, ChoiceButtons, formatDate, Section, Stack, TextInput } from '@vemora/ui';
import {
  type FieldMappingEntry,
  type MappedFeature,
  submitFieldMapping,
} from '../../api/addresses/addresses';
import { needed } from '../../desk-kit/form/kinds';
import { MapPointFields, NO_POINT, POINT_KINDS, pointIn } from '../../desk-kit/form/MapPointFields';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { RecordList } from '../../desk-kit/layout/RecordList';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { useRead } from '../../desk-kit/read/useRead';
import { joined, sentenceCode } from '../../desk-kit/words';
import { useWrite } from '../../desk-kit/write/useWrite';
import { fieldMapping } from './queries';

const ABOUT =
  'Features submitted here are field-team survey data. They are kept apart from customer pins and delivery GPS.';

const FEATURE_TYPES = ['ROAD', 'BUILDING', 'ESTATE', 'ENTRANCE', 'OTHER'].map((value) => ({
  value,
  label: sentenceCode(value),
}));

/** Places that the field team surveyed, with the form for the next one. */
export function FieldMapping() {
  const entries = useRead(fieldMapping);
  const form = useForm(
    { featureType: 'BUILDING', name: '', notes: '', ...NO_POINT },
    { kinds: { name: needed(), ...POINT_KINDS }, once: true, stays: ['featureType'] },
  );
  const point = pointIn(form);
  const submit = useWrite({
    form,
    done: 'The feature is saved.',
    send: (at: Pick<MappedFeature, 'latitude' | 'longitude'>) =>
      submitFieldMapping({
        featureType: form.values.featureType,
        name: form.toSend('name'),
        ...at,
        notes: form.toSend('notes'),
      }),
    failed: 'Could not save.',
    refresh: ['field-mapping'],
  });
  return (
    <Section title="Field mapping" description={ABOUT}>
      <Card>
        <Stack gap={3}>
          <SendForm
            of={submit}
            label="Submit feature"
            ready={point !== undefined}
            onSend={() => point && submit.run(point)}
          >
            <ChoiceButtons
              label="Kind of feature"
              options={FEATURE_TYPES}
              {...form.choice('featureType')}
            />
            <TextInput label="Name" {...form.field('name')} />
            <MapPointFields of={form} disabled={submit.busy} />
            <TextInput label="Notes (optional)" {...form.field('notes')} />
          </SendForm>
        </Stack>
      </Card>
      <DeskRead of={entries} compact errorTitle="Could not load the surveyed features.">
        {(list) => (
          <RecordList
            of={list}
            rowKey="field_mapping_entry_id"
            empty={{ icon: 'location', title: 'No surveyed features yet.' }}
          >
            {(entry) => (
              <ListEntry>
                <RecordLine
                  title={entry.name}
                  mark={<Badge>Field team</Badge>}
                  lines={[featureWords(entry), entry.notes]}
                />
              </ListEntry>
            )}
          </RecordList>
        )}
      </DeskRead>
    </Section>
  );
}

const featureWords = ({ feature_type, latitude, longitude, submitted_at }: FieldMappingEntry) =>
  joined(
    feature_type.toLowerCase(),
    `${latitude.toFixed(5)}, ${longitude.toFixed(5)}`,
    formatDate(submitted_at),
  );
