import { useQuery } from '@tanstack/react-query';
import {
  Badge,
  Card,
  ChoiceButtons,
  formatDate,
  ListGroup,
  Section,
  Stack,
  TextInput,
} from '@vemora/ui';
import { type FieldMappingEntry, submitFieldMapping } from '../../api/addresses/addresses';
import { MapPointFields, useMapPoint } from '../../desk-kit/form/MapPointFields';
import { SendForm } from '../../desk-kit/form/SendForm';
import { useForm } from '../../desk-kit/form/useForm';
import { ListEntry } from '../../desk-kit/layout/ListEntry';
import { RecordLine } from '../../desk-kit/layout/RecordLine';
import { DeskRead } from '../../desk-kit/read/DeskRead';
import { joined, sentenceCode } from '../../desk-kit/words';
import { useWrite } from '../../desk-kit/write/useWrite';
import { fieldMapping } from './queries';

const ABOUT =
  'Features submitted here are field-team survey data. They are kept apart from customer pins and delivery GPS.';

const FEATURE_TYPES = ['ROAD', 'BUILDING', 'ESTATE', 'ENTRANCE', 'OTHER'].map((value) => ({
  value,
  label: sentenceCode(value),
}));

const NOTHING_YET = { name: '', notes: '' };

/** Places that the field team surveyed, with the form for the next one. */
export function FieldMapping() {
  const entries = useQuery(fieldMapping);
  const type = useForm({ featureType: 'BUILDING' });
  const form = useForm(NOTHING_YET);
  const place = useMapPoint();
  const { point } = place;
  const name = form.read('name');
  const submit = useWrite({
    send: submitFieldMapping,
    failed: 'Could not save.',
    refresh: ['field-mapping'],
  });
  const send = async () => {
    if (!point || !name) return;
    const feature = { ...type.values, name, ...point, notes: form.read('notes') };
    if (!(await submit.run(feature))) return;
    form.reset();
    place.reset();
  };
  return (
    <Section title="Field mapping" description={ABOUT}>
      <Card>
        <Stack gap={3}>
          <SendForm
            of={submit}
            label="Submit feature"
            ready={name !== undefined && point !== undefined}
            onSend={send}
          >
            <ChoiceButtons
              label="Kind of feature"
              options={FEATURE_TYPES}
              {...type.choice('featureType')}
            />
            <TextInput label="Name" editable={!submit.busy} {...form.field('name')} />
            <MapPointFields of={place} disabled={submit.busy} />
            <TextInput label="Notes (optional)" editable={!submit.busy} {...form.field('notes')} />
          </SendForm>
        </Stack>
      </Card>
      <DeskRead
        of={entries}
        compact
        errorTitle="Could not load the surveyed features."
        empty={{ icon: 'location', title: 'No surveyed features yet.' }}
      >
        {(list) => (
          <ListGroup>
            {list.map((entry) => (
              <ListEntry key={entry.field_mapping_entry_id}>
                <RecordLine
                  title={entry.name}
                  mark={<Badge>Field team</Badge>}
                  lines={[featureWords(entry), entry.notes]}
                />
              </ListEntry>
            ))}
          </ListGroup>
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
