import { View } from 'react-native';
import { ChoiceChips } from '../../../account/authScreen/ChoiceChips';
import type { OnboardingFormOptions } from '../../../account/onboardingRecords';
import { Button } from '../../../components/Button';
import { ThemedText } from '../../../components/Text';
import { TextInput } from '../../../components/TextInput';
import { Divider, Row } from '../../../layout/Arrange';
import { ContactLines } from '../../contacts/ContactLines';
import { contactCallsOf } from '../../contacts/placeContacts';
import { listed, textField } from '../../form/boundFields';
import { type FormFields, string, textOf } from '../../form/formValues';
import { GpsFields } from '../../place/GpsFields';
import { LocationFields } from '../../place/LocationFields';
import { locationsOf, type RegistrationLocation } from '../draft/draft';
import { placeEmail } from '../draft/emails';
import { placePrefix, placeProblem } from '../draft/problems';
import { withOnlyCountry, withoutPlace, withPlaceValue } from '../edits';
import { asksArea } from '../restaurantArea';
import type { Registration, StepProps } from '../useRegistration';
import { Problem, ProblemPlace } from './Problem';

const CONTACT_MODES = [
  { value: 'SAME', label: 'Use business contacts' },
  { value: 'DIFFERENT', label: 'Different' },
];

interface Props extends StepProps {
  place: RegistrationLocation;
  /** Counted from 0. */
  index: number;
}

/** One place of the business. */
export function Place({ registration, options, place, index }: Props) {
  const { draft, application, edit, fill, layout } = registration;
  const testID = `co-merchant-${index}`;
  const isOnly = locationsOf(draft).length === 1;
  const isRestaurant = layout === 'restaurant';
  const isShop = layout === 'shop';
  const reusesName = isShop && draft.retailReuseName === true;
  const asksName = !isRestaurant && layout !== 'farm' && !reusesName;

  const form: FormFields = {
    values: place,
    set: (field, value) => {
      // The fields themselves put in the only country.
      const isGiven = field === 'countryId' && !place.countryId && options.countries.length === 1;
      if (isGiven) fill((now) => withOnlyCountry(now, place.key, value));
      else edit((now) => withPlaceValue(now, place.key, field, value));
    },
  };
  const nameProblem = placeProblem(index, 'name');
  const isNameProblem = (text: string) => asksName && text === nameProblem;

  const gps = (
    <GpsFields
      {...form}
      what={isRestaurant ? 'restaurant' : layout === 'farm' ? 'farm' : 'business location'}
      testID={`${testID}-gps`}
    />
  );
  const address = (
    <TextInput
      label="How to find you (optional)"
      {...textField(form, 'address')}
      testID={`${testID}-address`}
    />
  );

  return (
    <View testID={testID}>
      <Problem
        of={registration}
        when={(text) => text.startsWith(placePrefix(index)) && !isNameProblem(text)}
      >
        <Divider />
        <Row wrap justify="space-between">
          <ThemedText variant="subheading">
            {isOnly ? 'Business place' : `Location ${index + 1}`}
          </ThemedText>
          {!isOnly && (
            <Button
              size="sm"
              variant="secondary"
              accessibilityLabel={`Remove location ${index + 1}`}
              onPress={() => edit((now) => withoutPlace(now, place.key))}
              testID={`${testID}-remove`}
            >
              Remove
            </Button>
          )}
        </Row>
        {asksName && (
          <ProblemPlace of={registration} when={isNameProblem}>
            <TextInput
              label={isOnly ? 'Name this place' : 'Location name'}
              {...textField(form, 'tradeName')}
              error={registration.problem?.text === nameProblem ? nameProblem : undefined}
              testID={`${testID}-name`}
            />
          </ProblemPlace>
        )}
        {reusesName && <ThemedText variant="subheading">{string(place.tradeName)}</ThemedText>}
        {isRestaurant && gps}
        {isRestaurant && place.locationConfirmed === true && textOf(place.wardId) !== '' && (
          <ThemedText>{areaOf(place, options)}</ThemedText>
        )}
        {(!isRestaurant || asksArea(place, application)) && (
          <LocationFields
            {...form}
            options={{
              ...options,
              cities: options.cities.filter(({ merchantSupported }) => merchantSupported !== false),
            }}
            hideSingleCountry={layout !== 'general'}
            testID={`${testID}-loc`}
          />
        )}
        {address}
        {!isRestaurant && gps}
        {(isShop || layout === 'general') && (
          <PlaceContacts of={registration} {...{ form, place, isShop, testID }} />
        )}
      </Problem>
    </View>
  );
}

function areaOf(
  { cityId, wardId }: RegistrationLocation,
  { cities, wards }: OnboardingFormOptions,
) {
  const nameOf = (places: readonly { id: string; name: string }[], id: unknown) =>
    places.find((place) => place.id === textOf(id))?.name ?? '';
  return `${nameOf(wards, wardId)}, ${nameOf(cities, cityId)}`;
}

interface ContactsProps {
  of: Registration;
  form: FormFields;
  place: RegistrationLocation;
  isShop: boolean;
  testID: string;
}

/** How to reach one place, where that differs from the business. */
function PlaceContacts({ of: registration, form, place, isShop, testID }: ContactsProps) {
  const { draft, application, send, verify } = registration;
  const isDifferent = place.contactMode === 'DIFFERENT';
  const saved = application.company?.merchants.find(({ key }) => key === place.key)?.contacts;
  return (
    <>
      {(!isShop || isDifferent) && (
        <ChoiceChips
          label="Location contact details"
          options={CONTACT_MODES}
          value={listed(CONTACT_MODES, place.contactMode)}
          onChange={(mode) => form.set('contactMode', mode)}
          testID={`${testID}-contact-mode`}
        />
      )}
      {isShop && place.contactMode === 'SAME' && (
        <ThemedText tone="muted">
          Your business phone and email will be used for this shop.
        </ThemedText>
      )}
      {isDifferent && (
        <ContactLines
          {...form}
          label="Location"
          emailKey="merchantEmail"
          whatsappKey="merchantWhatsapp"
          contacts={{ email: placeEmail(place, draft, application), whatsapp: saved?.whatsapp }}
          {...contactCallsOf({ sendCode: send, verify }, place.key)}
          testID={testID}
        />
      )}
    </>
  );
}
