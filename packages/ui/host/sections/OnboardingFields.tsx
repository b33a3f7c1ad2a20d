/*
 * Lays out the onboarding field groups over one merchant application held in state.
 * FieldsOfApplication finds or starts that application and holds the page back until the option
 * lists are there too. Pieces then edits the application's data through one form, so groups that
 * use the same key work on the same value. Whatever the service returns after a save, a verified
 * contact or a payout change goes to onChange and replaces the application in state.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { onboardingApi, onboardingOptionsApi } from '../../src/account/onboardingApi';
import type {
  OnboardingApplication,
  OnboardingFormOptions,
} from '../../src/account/onboardingRecords';
import { Button } from '../../src/components/Button';
import { Card } from '../../src/components/Card';
import { Row, Stack } from '../../src/layout/Arrange';
import { Grid } from '../../src/layout/Grid';
import { MerchantBusinessFields } from '../../src/onboarding/business/MerchantBusinessFields';
import { PartnerOwnershipFields } from '../../src/onboarding/business/PartnerOwnershipFields';
import { BusinessCategoryGrid } from '../../src/onboarding/categories/BusinessCategoryGrid';
import { SelectedCategorySummary } from '../../src/onboarding/categories/SelectedCategorySummary';
import { ContactFields } from '../../src/onboarding/contacts/ContactFields';
import { FacilityFields } from '../../src/onboarding/facilities/FacilityFields';
import { strings } from '../../src/onboarding/form/formValues';
import { OptionsGate } from '../../src/onboarding/form/OptionsGate';
import { useFormOptions } from '../../src/onboarding/form/useFormOptions';
import { useValues } from '../../src/onboarding/form/useValues';
import { InviteCodeField } from '../../src/onboarding/invitation/InviteCodeField';
import { PayoutFields } from '../../src/onboarding/payout/PayoutFields';
import { GpsFields } from '../../src/onboarding/place/GpsFields';
import { LocationFields } from '../../src/onboarding/place/LocationFields';
import { PinMap } from '../../src/onboarding/place/PinMap';
import { storedPoint } from '../../src/onboarding/place/storedPoint';
import { PropertyVisual } from '../../src/onboarding/propertyVisuals/PropertyVisual';
import { PropertyVisualButton } from '../../src/onboarding/propertyVisuals/PropertyVisualButton';
import { PROPERTY_VISUALS } from '../../src/onboarding/propertyVisuals/propertyPictures';
import { DeliveryVehicleGlyph } from '../../src/onboarding/vehicles/DeliveryVehicleGlyph';
import { DELIVERY_VEHICLE_PATHS } from '../../src/onboarding/vehicles/deliveryVehiclePaths';
import { RiderVehicleFields } from '../../src/onboarding/vehicles/RiderVehicleFields';
import { AsApplication } from '../AsApplication';
import { forgetApplicants, service } from '../applicants';
import { Example } from '../Example';

/**
 * Compared in this form with the records' `kind`, but lower-cased for the start call, which gets
 * 'merchant'.
 */
const KIND = 'MERCHANT';

/**
 * Gives the same point on each call, so the answer depends neither on where the device is nor on a
 * permission.
 */
const inKampala = async () => ({ latitude: 0.3475964, longitude: 32.5825197 });

/** The pieces of the onboarding forms, over one application that is kept through a reload. */
export const OnboardingFields = () => (
  <AsApplication app="MERCHANT" request={service.request} currentLocation={inKampala}>
    <FieldsOfApplication />
  </AsApplication>
);

/**
 * Holds the application for the whole page; Pieces gets it as a prop and never keeps a second one.
 */
function FieldsOfApplication() {
  const { options, error } = useFormOptions(onboardingOptionsApi.options);
  // Undefined until the service has answered, which also keeps the gate below without options.
  const [application, setApplication] = useState<OnboardingApplication>();
  // The empty dependency list ties this to mounting, so later changes of the application do not
  // fetch it again.
  useEffect(() => {
    // An inner function, because React takes what an effect returns for its cleanup and an async
    // effect would return a promise.
    const open = async () => {
      const mine = await onboardingApi.mine();
      // A new application is started just when the list holds none of this kind. That is why a
      // reload comes back to the earlier one instead of adding another.
      return mine.find(({ kind }) => kind === KIND) ?? onboardingApi.start(KIND.toLowerCase(), {});
    };
    open().then(setApplication);
  }, []);
  // `application && options` stays undefined while either is missing, so the lists alone do not
  // open the gate. The second check inside the callback is for the type checker, which does not
  // carry the first one over.
  return (
    <OptionsGate options={application && options} error={error}>
      {(lists) => application && <Pieces {...{ application, lists }} onChange={setApplication} />}
    </OptionsGate>
  );
}

interface PiecesProps {
  application: OnboardingApplication;
  lists: OnboardingFormOptions;
  /**
   * Takes a whole application, not a patch: the caller stores it as it comes, in place of the one
   * before.
   */
  onChange: (application: OnboardingApplication) => void;
}

/**
 * Everything below works on the application from the props. An answer of the service shows here
 * after it has gone up through onChange and come down again.
 */
function Pieces({ application, lists, onChange }: PiecesProps) {
  const form = useValues(application.data);
  // The version belongs to the record last handed to onChange, and save sends it back with the
  // next update.
  const { applicationId, version } = application;
  // Read from the form on each render; the grid, the summary and toggle share this one list.
  const chosen = strings(form.values.categoryIds);
  // Adds an id that is absent and drops one that is present: from ['a', 'b'], 'b' leaves ['a'] and
  // 'c' gives ['a', 'b', 'c']. It builds a new array both times. The summary can use it for
  // removing, since the ids it is given are already chosen.
  const toggle = (id: string) =>
    form.set(
      'categoryIds',
      chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id],
    );

  // Sends the full set of form values, not just the changed ones. The answer must go to onChange,
  // or the next save would repeat the old version number.
  const save = async () => {
    const saved = await onboardingApi.update(applicationId, form.values, version);
    onChange(saved);
  };
  // The groups are mounted together over the same form, so the two LocationFields, with and
  // without several wards, show one set of values. In the company piece fieldError answers
  // 'Missing.' for any key whose value is falsy, so a message goes once its field is filled.
  return (
    <Stack>
      <Row wrap>
        <Button onPress={save}>Save</Button>
        <Button variant="secondary" onPress={forgetApplicants}>
          Start all over
        </Button>
      </Row>
      <Grid minColumnWidth={340}>
        <Piece title="Contacts: the code is 123456">
          <ContactFields
            {...form}
            emailKey="businessEmail"
            whatsappKey="businessWhatsapp"
            contacts={application.contacts}
            sendCode={async (channel, value) => {
              // Saves before asking for a code, so that the service has the contact as it was just
              // typed. If the save fails, the await throws and no code is requested.
              await save();
              return onboardingApi.sendContactCode(applicationId, channel, value);
            }}
            verify={async (...contact) =>
              onChange(await onboardingApi.verifyContact(applicationId, ...contact))
            }
          />
        </Piece>
        <Piece title="Place">
          <LocationFields {...form} options={lists} hideSingleCountry={false} />
          <GpsFields {...form} />
        </Piece>
        <Piece title="A pin without a confirmation">
          <PinMap
            value={storedPoint(form.values)}
            onChange={({ latitude, longitude }) => {
              // One move of the pin fills two form keys; the new position returns to the map
              // through storedPoint, which reads the same form values.
              form.set('latitude', latitude);
              form.set('longitude', longitude);
            }}
          />
        </Piece>
        <Piece title="Several areas">
          <LocationFields {...form} options={lists} multiWard />
        </Piece>
        <Piece title="Payout">
          <PayoutFields
            required
            accounts={application.payoutAccounts ?? []}
            onAdd={async (account) =>
              onChange(await onboardingApi.addPayout(applicationId, account))
            }
            onRemove={async (id) => onChange(await onboardingApi.removePayout(applicationId, id))}
          />
        </Piece>
        <Piece title="Merchant">
          <MerchantBusinessFields {...form} options={lists} />
        </Piece>
        <Piece title="Company, with something missing">
          <PartnerOwnershipFields
            {...form}
            options={lists}
            prefix="co"
            fieldError={(key) => (form.values[key] ? undefined : 'Missing.')}
          />
        </Piece>
        <Piece title="Vehicle, step by step">
          <RiderVehicleFields {...form} options={lists} guided />
        </Piece>
        <Piece title="Vehicle of a company">
          <Row wrap>
            {[...Object.keys(DELIVERY_VEHICLE_PATHS), 'CANOE'].map((vehicle) => (
              <DeliveryVehicleGlyph key={vehicle} vehicle={vehicle} />
            ))}
          </Row>
          <RiderVehicleFields {...form} options={lists} testID="company-vehicle" />
        </Piece>
        <Piece title="Pickup point">
          <FacilityFields {...form} options={lists} plainPudo />
        </Piece>
        <Piece title="Invitation">
          <InviteCodeField />
        </Piece>
      </Grid>
      <Piece title="Pictures about property">
        <Row wrap>
          <PropertyVisualButton visual="HOME_LIST" label="Property" />
          <PropertyVisualButton visual="ROLE_AGENT" label="Property Agent" variant="secondary" />
          <PropertyVisualButton visual="SHIP" label="Without a picture" variant="danger" />
        </Row>
        <Grid minColumnWidth={150} maxColumns={8}>
          {Object.keys(PROPERTY_VISUALS).map((visual) => (
            <Example key={visual} title={visual}>
              <PropertyVisual visual={visual} />
            </Example>
          ))}
        </Grid>
      </Piece>
      <Piece title="What it sells">
        <BusinessCategoryGrid
          categories={lists.businessCategories}
          selected={chosen}
          onToggle={toggle}
        />
        <SelectedCategorySummary
          categories={lists.businessCategories}
          selected={chosen}
          onRemove={toggle}
        />
      </Piece>
    </Stack>
  );
}

/**
 * Frames a group with a title and a card. It can stand below its users because they read it while
 * rendering, when the module has finished loading.
 */
const Piece = ({ title, children }: { title: string; children: ReactNode }) => (
  <Example title={title}>
    <Card>
      <Stack gap={3}>{children}</Stack>
    </Card>
  </Example>
);
