/*
 * Fills in the business, ownership, vehicle and facility fields through a test form and compares
 * the values that the form ends up with. The common theme is what happens to dependent answers:
 * some are cleared when the choice above them changes, others are just hidden and kept. Starting
 * values are passed where a test needs an older or odd record. The last argument of showForm holds
 * them, and the function it returns reads the current values.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { FORM_OPTIONS } from '../testing/formOptions';
import { showForm } from '../testing/formSteps';
import { choose, type } from '../testing/screenSteps';
import { MerchantBusinessFields } from './business/MerchantBusinessFields';
import { PartnerOwnershipFields } from './business/PartnerOwnershipFields';
import { FacilityFields } from './facilities/FacilityFields';
import { deliveryVehiclePath } from './vehicles/deliveryVehiclePaths';
import { RiderVehicleFields } from './vehicles/RiderVehicleFields';

const options = FORM_OPTIONS;
const pick = (choice: string) => fireEvent.press(screen.getByRole('radio', { name: choice }));

test('a merchant who registers as a person has no registered business', async () => {
  const values = showForm((form) => <MerchantBusinessFields {...form} options={options} />);
  await choose('Register as', 'Business');
  await type('Registered business name', 'Namuli Ltd');
  await choose('Business type', 'Other');
  await type('Describe the business type', 'Club');
  // Leaving "Business" empties the registered name and the business type. The description "Club"
  // and, on the way back, the legal name are kept.
  await choose('Register as', 'Individual');
  await type('Your legal name', 'Grace');
  await choose('Register as', 'Business');
  expect(values()).toEqual({
    merchantType: 'BUSINESS',
    registeredBusinessName: '',
    businessType: '',
    businessTypeOther: 'Club',
    legalName: 'Grace',
  });
});

test('a company tells its trading name only where it differs', () => {
  const values = showForm(
    (form) => (
      <PartnerOwnershipFields
        {...form}
        options={options}
        prefix="co"
        fieldError={(key) => `Check ${key}`}
      />
    ),
    { tradingSameAsRegistered: 'true', registeredName: 7 },
  );
  expect(screen.getByText('Business details')).toBeOnTheScreen();
  // The stored name is the number 7. What isn't text is shown as an empty field.
  expect(screen.getByLabelText('Registered business name')).toHaveDisplayValue('');
  // The stored answer is the text "true", not the boolean, so neither choice is marked.
  expect(screen.queryByRole('radio', { checked: true })).toBeNull();
  // The field for the trading name exists only after this choice, and the loop below expects an
  // error under it too.
  pick('Different');
  // The choice above it has the same label.
  fireEvent.changeText(screen.getByTestId('co-trading'), 'Hill');
  for (const key of ['registeredName', 'tradingSameAsRegistered', 'tradingName', 'businessType']) {
    expect(screen.getByText(`Check ${key}`)).toBeOnTheScreen();
  }
  pick('Same as registered name');
  expect(screen.queryByTestId('co-trading')).toBeNull();
  // The choice is stored as a boolean, and the hidden trading name stays in the values.
  expect(values()).toMatchObject({ tradingSameAsRegistered: true, tradingName: 'Hill' });
});

describe('a vehicle', () => {
  test('has the makes of its type; another type clears the make', async () => {
    const values = showForm((form) => <RiderVehicleFields {...form} options={options} />);
    await type('Contact phone number', '0701');
    await choose('Vehicle type', 'Motorcycle');
    await choose('Make/model', 'Other');
    fireEvent.changeText(screen.getByTestId('rider-make-other'), 'Own');
    // The makes depend on the type, so the chosen make is emptied. The typed "Own" stays in the
    // values here, unlike in the guided form below.
    await choose('Vehicle type', 'Bus');
    expect(values()).toEqual({
      contactPhone: '0701',
      vehicleType: 'BUS',
      makeModel: '',
      makeModelOther: 'Own',
    });
    fireEvent.press(screen.getByTestId('rider-make'));
    // The list of makes for a bus has a single entry.
    expect(screen.getAllByRole('menuitem')).toHaveLength(1);
    // What is shown as chosen until somebody chooses isn't stored.
    expect(screen.getByRole('radio', { name: 'Deliveries in one city' })).toBeChecked();
  });

  test('of a company is chosen from pictures, and has no driver', () => {
    const values = showForm(
      (form) => <RiderVehicleFields {...form} options={options} guided testID="van" />,
      { vehicleType: 'VAN', makeModel: 'OTHER', makeModelOther: 'Own' },
    );
    expect(screen.queryByLabelText('Your full legal name')).toBeNull();
    // Picking the type that is already chosen changes nothing, so the make survives.
    pick('Van');
    expect(values().makeModel).toBe('OTHER');
    // A different type empties both the make and its description.
    pick('Truck');
    expect(values()).toEqual({ vehicleType: 'TRUCK', makeModel: '', makeModelOther: '' });
    // The scope enters the values only when somebody picks it; the comparison above still had
    // none.
    pick('Between cities');
    expect(values().serviceScope).toBe('INTERCITY');
  });

  test('that was approved is only named', () => {
    showForm((form) => (
      <RiderVehicleFields {...form} options={options} guided profileEdit lockedVehicleType="SHIP" />
    ));
    // The locked type "SHIP" gets this text in place of a name, and no choice of type is offered.
    expect(screen.getByText('Vehicle not confirmed')).toBeOnTheScreen();
    expect(screen.queryByRole('radio')).toBeNull();
    expect(screen.queryByLabelText('Contact phone number')).toBeNull();
  });

  test('has a drawing only where there is one', () => {
    expect(deliveryVehiclePath('VAN')).toContain('M');
    // Plain objects inherit a property called "constructor", so a bare lookup by that key would
    // find a function where there is no drawing.
    expect(deliveryVehiclePath('constructor')).toBeUndefined();
  });
});

test('a facility takes its organisation’s name until it has its own', async () => {
  const values = showForm((form) => <FacilityFields {...form} options={options} />, {
    organizationName: 'Hill Shop',
  });
  // The station type isn't asked until the facility is a pickup point.
  expect(screen.queryByLabelText('PUDO station type')).toBeNull();
  pick('Pickup point');
  await choose('PUDO station type', 'Other');
  await type('Describe the PUDO station type', 'Kiosk');
  // No facility name is stored yet, so the field shows the organisation's.
  expect(screen.getByLabelText('Facility name')).toHaveDisplayValue('Hill Shop');
  // From here on the stored name is an empty text, which the organisation's name no longer
  // replaces.
  await type('Facility name', '');
  // Everything but the digits is dropped, which leaves "123".
  await type('Parcel capacity (optional)', '12a 3');
  expect(values()).toEqual({
    organizationName: 'Hill Shop',
    facilityType: 'PUDO',
    stationType: 'OTHER',
    stationTypeOther: 'Kiosk',
    facilityName: '',
    capacity: '123',
  });
});
