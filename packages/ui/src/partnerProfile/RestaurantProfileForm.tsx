import { type ReactNode, useState } from 'react';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { SendOnEnter } from '../components/SendOnEnter';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Stack } from '../layout/Arrange';
import { textField } from '../onboarding/form/boundFields';
import { type FormValues, textOf } from '../onboarding/form/formValues';
import { GpsFields } from '../onboarding/place/GpsFields';
import { LocationFields } from '../onboarding/place/LocationFields';
import { ContactsCard } from './ContactsCard';
import {
  MERCHANT_CONTACTS,
  type MerchantFormProps,
  type MerchantProfile,
  merchantValues,
  readMerchantProfile,
  saveMerchantProfile,
} from './merchantProfile';
import { SaveRow } from './SaveRow';
import { useProfileForm } from './useProfileForm';
import { type Save, useSave } from './useSave';

const AREA_KEYS = ['countryId', 'cityId', 'wardId'];

/** What each part of the form changes. */
const PART_KEYS = {
  name: ['businessName'],
  location: [...AREA_KEYS, 'latitude', 'longitude', 'locationConfirmed'],
};
type Part = keyof typeof PART_KEYS;

const only = (values: FormValues, keys: readonly string[]): FormValues =>
  Object.fromEntries(keys.map((key) => [key, values[key]]));

/** Where a restaurant cooks, by the names of its town and area. */
function placeName(profile: MerchantProfile, { cities, wards }: MerchantFormProps['options']) {
  const named = (places: readonly { id: string; name: string }[], id: unknown) =>
    places.find((place) => textOf(place.id) === textOf(id))?.name;
  const names = [named(cities, profile.cityId), named(wards, profile.wardId)];
  return names.filter(Boolean).join(' · ') || 'Location saved';
}

/** A restaurant's details, of which one part at a time is changed. */
export function RestaurantProfileForm({ options, profile, onSaved, onReload }: MerchantFormProps) {
  const { version, businessName, locationMissing, contacts } = profile;
  const form = useProfileForm(profile, merchantValues);
  const { values, set, putBack } = form;
  const [open, setOpen] = useState<Part>();
  const [savedPart, setSavedPart] = useState<Part>();
  const [detailsShown, setDetailsShown] = useState(false);

  const save = useSave(form, {
    send: () =>
      saveMerchantProfile({
        restaurantProfile: true,
        part: open,
        ...(open && only(values, PART_KEYS[open])),
        expectedVersion: version,
      }),
    look: readMerchantProfile,
    onSaved: (saved) => {
      setSavedPart(open);
      setOpen(undefined);
      onSaved(saved);
    },
    onConflict: onReload,
  });
  /** The point belongs to the place that was named: another one has to be confirmed anew. */
  const setPlace = (key: string, value: unknown) => {
    set(key, value);
    if (AREA_KEYS.includes(key)) set('locationConfirmed', false);
  };
  const part = (name: Part) => ({
    save,
    isOpen: open === name,
    isSaved: save.saved && savedPart === name,
    isLocked: save.busy || open !== undefined,
    onOpen: () => {
      // "Saved." isn't about this change.
      save.forget();
      setOpen(name);
    },
    onCancel: () => {
      putBack(PART_KEYS[name]);
      save.forget();
      setOpen(undefined);
    },
  });
  const isPerson = profile.merchantType === 'INDIVIDUAL';
  return (
    <>
      <PartCard
        {...part('name')}
        title="Restaurant name"
        what="name"
        closed={<ThemedText>{businessName}</ThemedText>}
      >
        <TextInput label="Name customers see" {...textField({ values, set }, 'businessName')} />
      </PartCard>
      <PartCard
        {...part('location')}
        title="Where you cook"
        what="location"
        onOpen={() => {
          set('locationConfirmed', false);
          setOpen('location');
        }}
        always={
          locationMissing ? (
            <InlineAlert tone="alert">
              Set your location so delivery partners can find you.
            </InlineAlert>
          ) : (
            <ThemedText>{placeName(profile, options)}</ThemedText>
          )
        }
      >
        <LocationFields
          values={values}
          set={setPlace}
          options={options}
          testID="restaurant-profile-loc"
        />
        <GpsFields values={values} set={set} what="restaurant" testID="restaurant-profile-gps" />
      </PartCard>
      <ContactsCard contacts={contacts} base={MERCHANT_CONTACTS} onChanged={onReload} />
      <Button
        variant="secondary"
        disabled={save.busy}
        onPress={() => setDetailsShown((current) => !current)}
      >
        {detailsShown ? 'Hide registered details' : 'See registered details'}
      </Button>
      {detailsShown && (
        <Card>
          <Stack gap={2}>
            <ThemedText variant="subheading">
              {textOf(isPerson ? profile.legalName : profile.registeredBusinessName)}
            </ThemedText>
            <ThemedText variant="bodySmall" tone="muted">
              Contact Vemora to correct registered ownership information.
            </ThemedText>
          </Stack>
        </Card>
      )}
    </>
  );
}

interface PartCardProps {
  title: string;
  /** As the buttons call it. */
  what: string;
  save: Save;
  isOpen: boolean;
  /** It was the last to be saved. */
  isSaved: boolean;
  /** Something is being changed or saved. */
  isLocked: boolean;
  onOpen: () => void;
  onCancel: () => void;
  /** What stands there before it is changed. */
  closed?: ReactNode;
  always?: ReactNode;
  /** The fields that change it. */
  children: ReactNode;
}

function PartCard({ title, what, save, isOpen, isLocked, always, closed, ...part }: PartCardProps) {
  return (
    <Card>
      <Stack gap={3}>
        <ThemedText variant="heading">{title}</ThemedText>
        {always}
        {isOpen ? (
          <SendOnEnter onSend={save.run}>
            {part.children}
            <SaveRow s={save} label={`Save ${what}`} />
            <Button variant="secondary" disabled={save.busy} onPress={part.onCancel}>
              Cancel
            </Button>
          </SendOnEnter>
        ) : (
          <>
            {closed}
            {part.isSaved && <InlineAlert>Saved.</InlineAlert>}
            <Button variant="secondary" disabled={isLocked} onPress={part.onOpen}>
              {`Change ${what}`}
            </Button>
          </>
        )}
      </Stack>
    </Card>
  );
}
