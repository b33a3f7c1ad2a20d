/*
 * Draws the questions about a place that keeps parcels and writes the answers into the host's form
 * values. The facility type steers the rest: PUDO adds the station type, and the station type
 * OTHER adds a free description. The name field shows the organisation's name until `facilityName`
 * is set, and an emptied name stays empty because `??` falls back only on null or undefined.
 * Capacity is kept as a text of digits, so "12a 3" is stored as "123".
 */
import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { Choice, OnboardingFormOptions } from '../../account/onboardingRecords';
import { Select } from '../../components/Select';
import { TextInput } from '../../components/TextInput';
import { Stack } from '../../layout/Arrange';
import { listed, selectField, textField } from '../form/boundFields';
import { type FormFields, textOf } from '../form/formValues';

/** The plain words are for people who own a pickup point. */
const WORDS = {
  usual: {
    name: 'Facility name',
    station: 'PUDO station type',
    otherStation: 'Describe the PUDO station type',
    address: 'How to find you',
    capacity: 'Parcel capacity (optional)',
  },
  plain: {
    name: 'Name of your pickup point',
    station: 'What kind of place is it?',
    otherStation: 'Tell us what kind of place',
    address: 'Nearby place (optional)',
    capacity: 'How many parcels can you keep? (optional)',
  },
};

/**
 * `values` and `set` come from FormFields, and the keys written are fixed here, so one set of form
 * values can describe one facility.
 */
interface Props extends FormFields {
  options: Pick<OnboardingFormOptions, 'facilityTypes' | 'stationTypes'>;
  /** The type is settled, and isn't asked. */
  lockType?: boolean;
  testID?: string;
  /** Offered in place of all facility types. */
  types?: readonly Choice[];
  /**
   * Changes the labels alone; the questions and the keys they write stay the same.
   */
  plainPudo?: boolean;
}

/** A place that keeps parcels: a pickup point or a station. */
export function FacilityFields({
  options,
  lockType = false,
  testID = 'facility',
  types = options.facilityTypes,
  plainPudo = false,
  ...form
}: Props) {
  // `form` stays whole as well, because the helpers that bind a field to its key take it as one
  // object.
  const { values, set } = form;
  const words = plainPudo ? WORDS.plain : WORDS.usual;
  // This is read from the values even when `lockType` hides the question, so a host that locks the
  // type has to put it into the values for the station questions to appear. Choosing another type
  // hides those questions but leaves their answers in the values.
  const isPudo = values.facilityType === 'PUDO';
  return (
    <Stack gap={3}>
      {!lockType && (
        <ChoiceChips
          label="Facility type"
          options={types}
          value={listed(types, values.facilityType)}
          onChange={(type) => set('facilityType', type)}
          testID={`${testID}-type`}
        />
      )}
      <TextInput
        label={words.name}
        value={textOf(values.facilityName ?? values.organizationName)}
        onChangeText={(text) => set('facilityName', text)}
        testID={`${testID}-name`}
      />
      {isPudo && (
        <Select
          label={words.station}
          {...selectField(form, 'stationType', options.stationTypes)}
          testID={`${testID}-station-type`}
        />
      )}
      {isPudo && values.stationType === 'OTHER' && (
        <TextInput
          label={words.otherStation}
          {...textField(form, 'stationTypeOther')}
          testID={`${testID}-station-other`}
        />
      )}
      <TextInput
        label={words.address}
        {...textField(form, 'address')}
        testID={`${testID}-address`}
      />
      <TextInput
        label={words.capacity}
        value={textOf(values.capacity)}
        onChangeText={(text) => set('capacity', text.replace(/\D/g, ''))}
        keyboardType="number-pad"
        helperText="How many parcels this facility can hold at one time. Leave empty if you are not sure."
        testID={`${testID}-capacity`}
      />
    </Stack>
  );
}
