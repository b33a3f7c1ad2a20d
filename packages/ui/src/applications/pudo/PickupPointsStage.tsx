import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ChoiceChips } from '../../account/authScreen/ChoiceChips';
import type { OnboardingFormOptions } from '../../account/onboardingRecords';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { useTopOfStep } from '../../layout/useTopOfStep';
import { ContactLines } from '../../onboarding/contacts/ContactLines';
import { type CompanyContactCalls, contactCallsOf } from '../../onboarding/contacts/placeContacts';
import { FacilityFields } from '../../onboarding/facilities/FacilityFields';
import { listed } from '../../onboarding/form/boundFields';
import type { FormValues } from '../../onboarding/form/formValues';
import { GpsFields } from '../../onboarding/place/GpsFields';
import { LocationFields } from '../../onboarding/place/LocationFields';
import type { ChosenPoint } from './chosenPoint';
import { addPudoFacility, MAX_PUDO_FACILITIES, removePudoFacility } from './pudoDraft';

const CONTACT_MODES = [
  { value: 'SAME', label: 'Use partner contacts' },
  { value: 'DIFFERENT', label: 'Use different contacts' },
];

interface Props {
  options: OnboardingFormOptions;
  count: number;
  /** How many must stay. */
  fewest: number;
  chooser: ReactNode;
  chosen: ChosenPoint | undefined;
  choose: (position: number) => void;
  setValues: (update: (values: FormValues) => FormValues) => void;
  calls: CompanyContactCalls;
}

/** The pickup points of a company, one at a time. */
export function PickupPointsStage({
  options,
  count,
  fewest,
  chooser,
  chosen,
  choose,
  setValues,
  calls,
}: Props) {
  const add = () => {
    setValues(addPudoFacility);
    choose(count);
  };
  const remove = (position: number) => {
    setValues((now) => removePudoFacility(now, position));
    choose(Math.max(0, position - 1));
  };
  // Adding and removing both show another one, and their buttons stand far below its name.
  const top = useTopOfStep(count);
  return (
    <Stack testID="hco-facilities">
      <View ref={top}>
        <ThemedText variant="heading">{`Pickup points (${count})`}</ThemedText>
      </View>
      {chooser}
      {chosen && (
        // What is half typed, or a code that was asked for, stays with its own pickup point.
        <PickupPoint key={chosen.key || `new-${chosen.position}`} {...{ options, chosen, calls }} />
      )}
      {chosen && count > fewest && (
        <Button
          variant="secondary"
          onPress={() => remove(chosen.position)}
          testID={`hco-fac-${chosen.position}-remove`}
        >
          Remove this pickup point
        </Button>
      )}
      <Button
        variant="secondary"
        icon="plus"
        disabled={count >= MAX_PUDO_FACILITIES}
        onPress={add}
        testID="hco-fac-add"
      >
        Add another pickup point
      </Button>
    </Stack>
  );
}

interface PointProps extends Pick<Props, 'options' | 'calls'> {
  chosen: ChosenPoint;
}

function PickupPoint({ options, chosen: { position, key, saved, form }, calls }: PointProps) {
  const testID = `hco-fac-${position}`;
  return (
    <Stack>
      <FacilityFields {...form} options={options} lockType plainPudo testID={testID} />
      <LocationFields {...form} options={options} testID={`${testID}-loc`} />
      {key ? (
        <GpsFields {...form} what="pickup point" plainPudo testID={`${testID}-gps`} />
      ) : (
        <InlineAlert>
          Tap Save to add this pickup point, then choose its location on the map.
        </InlineAlert>
      )}
      <ChoiceChips
        label="Phone and email for this place"
        options={CONTACT_MODES}
        value={listed(CONTACT_MODES, form.values.contactMode)}
        onChange={(mode) => form.set('contactMode', mode)}
        testID={`${testID}-contact-mode`}
      />
      {form.values.contactMode === 'DIFFERENT' &&
        (key ? (
          <ContactLines
            {...form}
            label="Pickup point"
            emailKey="facilityEmail"
            whatsappKey="facilityWhatsapp"
            contacts={saved?.contacts}
            {...contactCallsOf(calls, key)}
            testID={testID}
          />
        ) : (
          <InlineAlert>Tap Save before verifying this pickup point's email.</InlineAlert>
        ))}
    </Stack>
  );
}
