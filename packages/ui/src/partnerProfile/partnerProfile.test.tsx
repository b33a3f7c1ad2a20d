import { fireEvent, render, screen, within } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { configureAccountKit } from '../account/accountKit';
import { NetworkUnavailableError } from '../offline/networkMonitor';
import { heldAnswer } from '../testing/heldAnswer';
import { profileService } from '../testing/profileService';
import { refusal } from '../testing/refusal';
import { button, choose, enter, press, see, settle, type } from '../testing/screenSteps';
import { FacilityProfileEditor } from './FacilityProfileEditor';
import { facilityPath } from './facilityProfile';
import { MerchantBusinessProfile } from './MerchantBusinessProfile';
import { RiderProfileEditor } from './RiderProfileEditor';

let service: ReturnType<typeof profileService>;
let request: jest.Mock;
beforeEach(() => {
  service = profileService();
  request = jest.fn(service.request);
  configureAccountKit({
    app: 'MERCHANT',
    device: () => ({ label: 'Test', platform: 'test' }),
    request,
  });
});

const open = async (editor: ReactElement) => {
  render(editor);
  await settle(() => {});
};
const nothing = () => {};
const sent = (method: string) =>
  request.mock.calls
    .filter(([, options]) => options?.method === method)
    .map(([path, options]) => [path, options.body]);
const field = (label: string) => screen.getByLabelText(label);

describe('a restaurant', () => {
  const MERCHANT = '/merchants/business-profile';

  test('changes its name and its place one at a time', async () => {
    service.records[MERCHANT].locationMissing = true;
    await open(<MerchantBusinessProfile restaurant onOpenPayouts={nothing} />);
    await press('Change location');
    expect(button('Change name')).toBeDisabled();
    await press('Cancel');
    expect(screen.getByText(/^Set your location/)).toBeOnTheScreen();

    await press('Change name');
    await type('Name customers see', 'Grace Grill');
    await enter('Name customers see');
    expect(screen.getByText('Grace Grill')).toBeOnTheScreen();
    expect(screen.getByText('Saved.')).toBeOnTheScreen();

    await press('Change location');
    await choose('Area', 'Kololo');
    await press('Yes, this is the place');
    await choose('Area', 'Kisenyi');
    // Another area is another place, which nobody confirmed yet.
    expect(button('Yes, this is the place')).toBeOnTheScreen();
    await press('Yes, this is the place');
    await press('Save location');
    expect(screen.getByText('Kampala · Kisenyi')).toBeOnTheScreen();
    await press('Change name');
    expect(screen.queryByText('Saved.')).toBeNull();
    expect(sent('PATCH')).toEqual([
      [
        MERCHANT,
        { restaurantProfile: true, part: 'name', businessName: 'Grace Grill', expectedVersion: 1 },
      ],
      [
        MERCHANT,
        {
          restaurantProfile: true,
          part: 'location',
          countryId: 'uganda',
          cityId: 'kampala',
          wardId: 'kisenyi',
          latitude: 0.3536,
          longitude: 32.6121,
          locationConfirmed: true,
          expectedVersion: 2,
        },
      ],
    ]);
  });
});

test('what kept a restaurant’s name from being saved says nothing about its place', async () => {
  await open(<MerchantBusinessProfile restaurant onOpenPayouts={nothing} />);
  await press('Change name');
  request.mockRejectedValueOnce(refusal(400, 'This name is taken.'));
  await press('Save name');
  expect(screen.getByText('This name is taken.')).toBeOnTheScreen();
  await press('Cancel');
  await press('Change location');
  expect(screen.queryByText('This name is taken.')).toBeNull();
});

describe('a merchant', () => {
  const NAME = 'Store name customers will see';

  test('keeps what is typed while a contact is proved and while somebody else saves', async () => {
    await open(<MerchantBusinessProfile onOpenPayouts={nothing} />);
    await type(NAME, 'Grace Shop');
    await type('Email', 'shop@vemora.example');
    await press('Send code');
    await settle(() => type('Six-digit code', '123456'));
    expect(screen.getByTestId('profile-email-verified')).toBeOnTheScreen();
    expect(field(NAME)).toHaveDisplayValue('Grace Shop');

    const [record] = Object.values(service.records);
    Object.assign(record as object, { version: 9, legalName: 'Grace Namuli Okello' });
    await press('Save changes');
    await see(/changed meanwhile/);
    expect(field(NAME)).toHaveDisplayValue('Grace Shop');
    expect(field('Your legal name')).toHaveDisplayValue('Grace Namuli Okello');
    await press('Save changes');
    expect(screen.queryByText(/changed meanwhile/)).toBeNull();
    await see('Saved.');
    expect(service.records['/merchants/business-profile']).toMatchObject({
      businessName: 'Grace Shop',
      legalName: 'Grace Namuli Okello',
      version: 10,
    });
    await type(NAME, 'Grace Store');
    expect(screen.queryByText('Saved.')).toBeNull();
  });

  test('sees why the details are missing', async () => {
    request.mockRejectedValueOnce(new NetworkUnavailableError());
    await open(<MerchantBusinessProfile onOpenPayouts={nothing} />);
    expect(screen.getByText(/^You seem to be offline/)).toBeOnTheScreen();
    expect(screen.queryByText('Save changes')).toBeNull();
  });
});

test('a delivery partner can’t change an approved vehicle type, and may try a failed read again', async () => {
  request.mockRejectedValueOnce(refusal(503, 'Busy.'));
  const saved = jest.fn();
  await open(<RiderProfileEditor onProfileSaved={saved} />);
  await press('Try again');
  expect(screen.getByTestId('rider-vehicle')).toHaveTextContent('Motorcycle');
  await press('Kololo');
  await press('Save changes');
  expect(saved).toHaveBeenCalledTimes(1);
  expect(sent('PATCH')).toEqual([
    [
      '/delivery-partners/rider-profile',
      expect.objectContaining({ serviceWardIds: ['ntinda', 'kololo'], expectedVersion: 1 }),
    ],
  ]);
});

test.each([
  ['a merchant', () => <MerchantBusinessProfile onOpenPayouts={nothing} />, 'Your legal name'],
  ['a delivery partner', () => <RiderProfileEditor />, 'Your full legal name'],
  ['a facility', () => <FacilityProfileEditor facilityId="main" />, 'Facility name'],
])('%s is told that a save went through whose answer got lost', async (_who, editor, label) => {
  await open(editor());
  await type(label, 'Grace Atim');
  let isLost = true;
  request.mockImplementation(async (path, options) => {
    const answer = await service.request(path, options);
    if (isLost && options?.method === 'PATCH') throw new NetworkUnavailableError(undefined, true);
    return answer;
  });
  await press('Save changes');
  await see('Saved.');
  isLost = false;
  await type(label, 'Grace Akello');
  await press('Save changes');
  await see('Saved.');
  expect(sent('PATCH')).toHaveLength(2);
});

describe('facilities', () => {
  const inFacility = (id: string) => within(screen.getByTestId(`facility-${id}`));

  test('are saved each by itself, and what is typed in another stays through a failed read', async () => {
    await open(<FacilityProfileEditor />);
    await type('Facility name', 'Corner Kiosk', 0);
    await type('Facility name', 'Main Depot', 1);
    request.mockImplementation(async (path, options) => {
      if (path.endsWith('facility-profiles')) throw refusal(503, 'Busy.');
      return service.request(path, options);
    });
    fireEvent.press(inFacility('corner').getByTestId('profile-save'));
    await settle(() => {});
    expect(sent('PATCH')).toEqual([
      [
        '/pudo-partners/nodes/pudos/corner/profile',
        expect.objectContaining({ facilityName: 'Corner Kiosk', capacity: '', expectedVersion: 1 }),
      ],
    ]);
    expect(screen.getByText('Busy.')).toBeOnTheScreen();
    expect(screen.queryByRole('button', { name: 'Save changes' })).toBeNull();

    request.mockImplementation(service.request);
    await press('Try again');
    expect(screen.getAllByLabelText('Facility name').map(({ props }) => props.value)).toEqual([
      'Corner Kiosk',
      'Main Depot',
    ]);
  });

  test('wait with the next save until the last one is read back', async () => {
    await open(<FacilityProfileEditor facilityId="corner" showPayoutAccounts={false} />);
    const reading = heldAnswer();
    request.mockImplementation(async (path, options) => {
      if (path.endsWith('facility-profiles')) await reading.answer;
      return service.request(path, options);
    });
    await press('Save changes');
    fireEvent.press(screen.getByTestId('profile-save'));
    expect(sent('PATCH')).toHaveLength(1);
    await settle(() => reading.give(undefined));
    await press('Save changes');
    expect(sent('PATCH')[1]).toEqual([
      expect.any(String),
      expect.objectContaining({ expectedVersion: 2 }),
    ]);
  });

  test('have a place for their money, where the application wants it', async () => {
    await open(<FacilityProfileEditor facilityId="main" />);
    expect(screen.getByText('PUDO station')).toBeOnTheScreen();
    expect(request).toHaveBeenCalledWith(
      '/pudo-partners/nodes/stations/main/payout-accounts',
      undefined,
    );
    screen.unmount();
    await open(<FacilityProfileEditor facilityId="lost" showPayoutAccounts={false} />);
    expect(screen.getByText('No facility is linked to your account yet.')).toBeOnTheScreen();
    expect(screen.getByText(/open Money/)).toBeOnTheScreen();
  });

  test('are named safely in a path', () => {
    expect(facilityPath({ id: 'a/b', version: 1, facilityType: 'PUDO' })).toBe(
      '/pudo-partners/nodes/pudos/a%2Fb',
    );
  });
});
