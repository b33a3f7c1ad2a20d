import { Button, Card, Row, Section, SendOnEnter, Stack, TextInput, ThemedText } from '@vemora/ui';
import { StyleSheet } from 'react-native';
import {
  type CategoryMeasurement,
  restoreBaselineMeasurements,
  saveCategoryMeasurement,
} from '../../../api/shipping/categoryMeasurements';
import { asAtPress } from '../../../desk-kit/form/asAtPress';
import { tooShort } from '../../../desk-kit/form/kinds';
import { sentTogether } from '../../../desk-kit/form/sentTogether';
import { useForm } from '../../../desk-kit/form/useForm';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { savedOrSubmitted } from '../../../desk-kit/outcome/savedOrSubmitted';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import { useRead } from '../../../desk-kit/read/useRead';
import { isLongEnough } from '../../../desk-kit/typedValues';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { measurementProfiles } from '../shared/measurementProfiles';
import { SHOWS_PACKED_SIZES } from '../shared/showsPackedSizes';
import { ProfileFields } from './ProfileFields';
import { isRestaurantPackaging, originWords, sizeWords } from './profileRules';
import { useProfileEditor } from './useProfileEditor';

const ABOUT =
  'Estimates are labelled and never count as verified. A merchant’s own measurement always wins; saving here never changes a listing’s own values.';

interface Props {
  categoryId: string;
  /** The city whose City Manager approves; may be empty. */
  cityId: string;
}

/** The packed weight and size of one category, and of the sizes and capacities in it. */
export function MeasurementProfilesCard({ categoryId, cityId }: Props) {
  const profiles = useRead(measurementProfiles(categoryId));
  const open = profiles.data?.open;
  const editor = useProfileEditor(open);
  const { opened } = editor;
  // It stays, for whatever is pressed next.
  const grounds = useForm({ reason: '' }, { of: { id: categoryId, name: categoryId } });
  const { reason } = grounds.values;
  const why = asAtPress(grounds);
  const shared = { done: savedOrSubmitted(), refresh: SHOWS_PACKED_SIZES };
  const saving = useWrite({
    ...shared,
    form: sentTogether(why, editor.form),
    restsOn: asSeen(measurementProfiles(categoryId), ({ open: all }) =>
      all.find(({ profile_key }) => (profile_key ?? '') === editor.form.values.profileKey.trim()),
    ),
    send: (_, { still }) =>
      saveCategoryMeasurement(
        {
          cityId: cityId || undefined,
          scope: 'CATEGORY',
          targetId: categoryId,
          ...editor.toSend(),
          reason,
        },
        still,
      ),
  });
  const restoring = useWrite({
    ...shared,
    form: why,
    restsOn: asSeen(measurementProfiles(categoryId), ({ open: all }) =>
      Object.fromEntries(all.map((one) => [one.profile_key ?? '', one])),
    ),
    send: (_, { still }) =>
      restoreBaselineMeasurements({ categoryId, cityId: cityId || undefined, reason }, still),
  });

  const edit = (value?: CategoryMeasurement) => {
    saving.clear();
    restoring.clear();
    editor.open(value);
  };
  const save = async () => {
    if (await saving.run()) editor.close(opened);
  };
  const held = saving.busy || restoring.busy || !isLongEnough(reason, 5);
  const saveHeld = held || !editor.ready;
  // They would be restored with the rest, and approved ones lost.
  const hasRestaurants = open?.some(({ profile_key }) => isRestaurantPackaging(profile_key));
  return (
    <Card padding="sm">
      <Section title="Packed weight and size for this category" description={ABOUT}>
        <DeskRead of={profiles} compact errorTitle="Could not load the values.">
          {({ open: values }) => (
            <Stack gap={3}>
              {values.length === 0 && (
                <ThemedText>
                  No value on this category itself; it inherits from its parent.
                </ThemedText>
              )}
              {values
                .filter(({ profile_key }) => !isRestaurantPackaging(profile_key))
                .map((value) => (
                  <RecordLine
                    key={value.measurement_id}
                    title={sizeWords(value)}
                    lines={[originWords(value), value.assumptions]}
                    actions={
                      <Button size="sm" variant="secondary" onPress={() => edit(value)}>
                        {value.isEstimate ? 'Edit or approve' : 'Edit'}
                      </Button>
                    }
                  />
                ))}
            </Stack>
          )}
        </DeskRead>
        <ThemedText variant="bodySmall" tone="muted">
          Restaurant packaging profiles are managed in the Restaurant packaging (ORVEL) panel below,
          including uncertainty and inherited values.
        </ThemedText>
        <Button variant="secondary" size="sm" style={styles.add} onPress={() => edit()}>
          Add a size / capacity profile
        </Button>
        <SendOnEnter onSend={saveHeld ? undefined : save}>
          {opened && <ProfileFields key={opened.turn} of={editor} />}
          <TextInput label="Reason" {...grounds.field('reason')} error={tooShort(reason, 5)} />
        </SendOnEnter>
        <Row wrap gap={2}>
          {opened && (
            <Button disabled={saveHeld} onPress={save}>
              Save (approved value)
            </Button>
          )}
          <Button
            variant="secondary"
            disabled={held || !open || hasRestaurants}
            onPress={() => restoring.run()}
          >
            Restore baseline measurements
          </Button>
          <Outcome of={[saving, restoring]} tone="success" />
        </Row>
        {hasRestaurants && (
          <ThemedText variant="bodySmall" tone="muted">
            Use the dedicated restaurant editor to restore built-in restaurant values without
            discarding approved archetypes.
          </ThemedText>
        )}
      </Section>
    </Card>
  );
}

const styles = StyleSheet.create({ add: { alignSelf: 'flex-start' } });
