/*
 * Renders the inputs for a vehicle and, when it is the partner's own, for the name and contact
 * phone of its driver. The inputs read and write the form's values through the bound field
 * helpers, so no state is held here. The chosen vehicle type decides which makes are offered, and
 * the chosen make decides whether a free text is asked for. The guided way swaps the wording and
 * shows cards in place of the type list.
 */
import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { Choice, OnboardingFormOptions } from '../../account/onboardingRecords';
import { Select } from '../../components/Select';
import { ThemedText } from '../../components/Text';
import { TextInput } from '../../components/TextInput';
import { Stack } from '../../layout/Arrange';
import { listed, selectField, textField } from '../form/boundFields';
import { type FormFields, textOf } from '../form/formValues';
import { VehicleCards } from './VehicleCards';

const WORDS = {
  usual: {
    name: 'Legal name',
    plate: 'Plate number',
    make: 'Make/model',
    scope: 'Work you want (Vemora confirms it; intercity routes are given to you by Vemora)',
  },
  guided: {
    name: 'Your full legal name',
    plate: 'Number plate',
    make: 'Vehicle make and model',
    scope: 'Where do you want to deliver?',
  },
};

/**
 * Replaces the service's own label for these two values, in the guided form only. A scope that
 * isn't listed here keeps the label it came with.
 */
const GUIDED_SCOPES = new Map([
  ['INTRACITY', 'Within a city'],
  ['INTERCITY', 'Between cities'],
]);

/**
 * Choosing this value is what opens the free text field for `makeModelOther`.
 */
const OTHER: Choice = { value: 'OTHER', label: 'Other' };

/** The makes and models of a vehicle type; the service lists them as texts or as choices. */
function makesOf(lists: OnboardingFormOptions['vehicleMakeModels'], vehicleType: string): Choice[] {
  // `hasOwn` keeps a type such as "constructor" from finding something inherited by the object. An
  // unknown type ends as an empty list.
  const listedMakes = Object.hasOwn(lists, vehicleType) ? (lists[vehicleType] ?? []) : [];
  const makes = listedMakes.map((make) =>
    typeof make === 'string' ? { value: make, label: make } : make,
  );
  // Other is taken out and put back, so it stands once and last even when the service lists it
  // too. An empty list still offers Other, so a type without known makes can be filled in.
  return [...makes.filter(({ value }) => value !== OTHER.value), OTHER];
}

interface Props extends FormFields {
  options: Pick<OnboardingFormOptions, 'vehicleTypes' | 'vehicleMakeModels' | 'serviceScopes'>;
  /** For a company's vehicle: then its driver isn't asked for. */
  testID?: string;
  /**
   * When this is empty, null or left out, a contact number is asked for, unless the vehicle is a
   * company's or a profile is being edited.
   */
  accountPhone?: string | null;
  /** Asks step by step, with pictures of the vehicles. */
  guided?: boolean;
  /** A partner's own profile, after the vehicle was approved. */
  profileEdit?: boolean;
  /** A vehicle type that can't be changed here. */
  lockedVehicleType?: string;
}

/** A delivery partner's vehicle, with its driver. */
export function RiderVehicleFields({
  options,
  testID,
  accountPhone,
  guided = false,
  profileEdit = false,
  lockedVehicleType,
  ...form
}: Props) {
  const { values, set } = form;
  const words = guided ? WORDS.guided : WORDS.usual;
  // The start of the test ids: the plate is `rider-plate` without a `testID`, and `van-plate` with
  // the `testID` "van".
  const id = testID ?? 'rider';
  // A `testID` does more than name the fields: passing one takes away the name and the contact
  // phone.
  const ownVehicle = testID === undefined;
  // As long as this is an empty text, the field for the make stays away, since the makes depend on
  // the type.
  const vehicleType = textOf(values.vehicleType);
  // A profile edit has no scopes to choose from, which hides the chips below. The chips show
  // INTRACITY while the form has no scope, but only a choice writes `serviceScope`.
  const scopes = profileEdit ? [] : (options.serviceScopes ?? []);
  return (
    <Stack gap={3}>
      {ownVehicle && (
        <TextInput
          label={words.name}
          {...textField(form, 'legalName')}
          autoCapitalize="words"
          testID="rider-legal-name"
        />
      )}
      {ownVehicle && !accountPhone && !profileEdit && (
        <TextInput
          label="Contact phone number"
          helperText="Your Vemora account has no phone number, so enter one here. No code is sent to it."
          placeholder="+256 701 234 567"
          keyboardType="phone-pad"
          {...textField(form, 'contactPhone')}
          testID="rider-contact-phone"
        />
      )}
      {guided ? (
        <GuidedVehicleType
          {...form}
          vehicles={options.vehicleTypes}
          profileEdit={profileEdit}
          locked={lockedVehicleType}
          testID={`${id}-vehicle`}
        />
      ) : (
        <Select
          label="Vehicle type"
          {...selectField(form, 'vehicleType', options.vehicleTypes)}
          onValueChange={(type) => {
            set('vehicleType', type);
            // The makes belong to a type, so one chosen for the earlier type must not stay behind.
            // This also closes the free text field when Other was chosen.
            set('makeModel', '');
          }}
          testID={`${id}-vehicle`}
        />
      )}
      <TextInput
        label={words.plate}
        autoCapitalize="characters"
        {...textField(form, 'plateNumber')}
        testID={`${id}-plate`}
      />
      {vehicleType !== '' && (
        <Select
          label={words.make}
          searchable={guided}
          {...selectField(form, 'makeModel', makesOf(options.vehicleMakeModels, vehicleType))}
          testID={`${id}-make`}
        />
      )}
      {values.makeModel === OTHER.value && (
        <TextInput
          label="Make/model"
          {...textField(form, 'makeModelOther')}
          testID={`${id}-make-other`}
        />
      )}
      {scopes.length > 0 && (
        <ChoiceChips
          label={words.scope}
          options={scopes.map(({ value, label }) => ({
            value,
            label: (guided && GUIDED_SCOPES.get(value)) || label,
          }))}
          value={listed(scopes, values.serviceScope ?? 'INTRACITY')}
          onChange={(scope) => set('serviceScope', scope)}
          testID={`${id}-service-scope`}
        />
      )}
    </Stack>
  );
}

interface GuidedTypeProps extends FormFields {
  vehicles: readonly Choice[];
  profileEdit: boolean;
  /**
   * When set, the type is shown as plain text and can't be chosen. A value that isn't among
   * `vehicles` reads "Vehicle not confirmed".
   */
  locked: string | undefined;
  testID: string;
}

function GuidedVehicleType({
  values,
  set,
  vehicles,
  profileEdit,
  locked,
  testID,
}: GuidedTypeProps) {
  const label = profileEdit ? 'Vehicle type' : 'What do you drive?';
  return (
    <Stack gap={2}>
      <ThemedText variant="label">{label}</ThemedText>
      {profileEdit && (
        <ThemedText variant="bodySmall" tone="muted">
          Changing these details does not change the vehicle approved for deliveries. Ask your
          Partner Officer to confirm a different vehicle.
        </ThemedText>
      )}
      {locked ? (
        <ThemedText variant="subheading" testID={testID}>
          {vehicles.find(({ value }) => value === locked)?.label ?? 'Vehicle not confirmed'}
        </ThemedText>
      ) : (
        <VehicleCards
          label={label}
          vehicles={vehicles}
          chosen={listed(vehicles, values.vehicleType)}
          onChoose={(type) => {
            set('vehicleType', type);
            // The make and its free text both belong to the earlier vehicle. Without the second
            // reset, the old text would be back as soon as Other is chosen again. Pressing the
            // chosen card again doesn't get here, so it wipes nothing.
            set('makeModel', '');
            set('makeModelOther', '');
          }}
          testID={testID}
        />
      )}
    </Stack>
  );
}
