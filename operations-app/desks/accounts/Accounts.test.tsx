import { fireEvent, screen } from '@testing-library/react-native';
import { ScreenContainer } from '@vemora/ui';
import { ScrollView } from 'react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { Accounts } from './Accounts';

const sandbox = installSandbox();
const MERCHANTS = '/operations/accounts/merchants';

const open = (tab?: string, person: PersonId = 'merchant-officer') =>
  renderDesk(<Accounts />, sandbox.signInAs(person), { route: 'Accounts', params: { tab } });

test('a merchant is suspended and reactivated; a colleague’s change in between is noticed', async () => {
  await open();
  await press('Suspend Mama Rose Kitchen');
  await expectHeld(sandbox, {
    change: () => {
      const account = sandbox.world.partnerAccounts.merchants[0];
      if (account) account.version += 1;
    },
    send: () => pressInDialog('Suspend'),
  });
  await pressInDialog('Cancel');
  await press('Suspend Mama Rose Kitchen');
  await pressInDialog('Suspend');
  await press('Reactivate Mama Rose Kitchen');
  await press('Suspend Mama Rose Kitchen');
  expect(sandbox.sentTo('POST', `${MERCHANTS}/merchant-1/suspend`)).toEqual([
    { expectedVersion: 2 },
  ]);
  expect(sandbox.sentTo('POST', `${MERCHANTS}/merchant-1/reactivate`)).toEqual([
    { expectedVersion: 3 },
  ]);
});

test('a payout of unknown outcome is settled only while it still is one', async () => {
  await open();
  await press('Payouts of Mama Rose Kitchen');
  await see('outcome unknown');
  expect(button('Provider shows it paid')).toBeDisabled();
  await type('What you checked (required)', ' Seen on the portal ');
  await expectHeld(sandbox, {
    change: () => {
      const id = 'batch-merchant-1-1020';
      const payout = sandbox.world.payouts.find(({ batchId }) => batchId === id);
      if (payout) payout.status = 'PAID';
    },
    send: () => press('Provider shows it failed'),
    says: /Status is now Paid/,
  });

  await press('Payouts of Ntinda Shoe House');
  await see('outcome unknown');
  await type('What you checked (required)', ' Seen on the portal ');
  await press('Provider shows it paid');
  await gone('outcome unknown');
  const next = '/operations/reconciliation/settlement-batches/batch-merchant-5-944/resolve';
  expect(sandbox.sentTo('POST', next)).toEqual([{ outcome: 'PAID', reason: 'Seen on the portal' }]);
});

test('who has looked at payouts below the list is back at the account', async () => {
  const page = (
    <ScreenContainer testID="page">
      <Accounts />
    </ScreenContainer>
  );
  const session = sandbox.signInAs('merchant-officer');
  const { goBack } = await renderDesk(page, session, { route: 'Accounts' });
  await see('Ntinda Shoe House');
  const scrollTo = (y: number) =>
    fireEvent.scroll(screen.getByTestId('page'), { nativeEvent: { contentOffset: { y } } });
  scrollTo(300);
  await press('Payouts of Mama Rose Kitchen');
  await see('Payouts: Mama Rose Kitchen');
  scrollTo(1500);
  await press('Payouts of Ntinda Shoe House');
  await see('outcome unknown');
  scrollTo(5000);
  await goBack();
  expect(screen.queryByText('Recent payouts')).toBeNull();
  expect(ScrollView.prototype.scrollTo).toHaveBeenLastCalledWith({ y: 1500, animated: false });
});

test('payouts that could not be read are not shown as none', async () => {
  sandbox.answer('GET', '/operations/accounts/MERCHANT/merchant-1/settlement-batches', 403, {
    error: 'Not yours.',
  });
  await open();
  await press('Payouts of Mama Rose Kitchen');
  await see('Could not load the payouts.');
  expect(screen.queryByText('No rows.')).not.toBeOnTheScreen();
});

test('a merchant is added with a point whose numbers are typed', async () => {
  await open('add-merchant');
  await type("Phone (the merchant's login)", '+256 772 555 001');
  await type('Business name', 'Bugolobi Bakery');
  await type('Contact person', 'Joan Nakku');
  await type('Category id', 'food-drinks ');
  await choose('Town or city', 'Kampala');
  await screen.findByLabelText('Area');
  await gone('Loading…');
  await choose('Area', 'Bugolobi');
  await press('Enter map numbers (staff only)');
  await type('Latitude', '91');
  await type('Longitude', '32.6');
  expect(button('Add merchant')).toBeDisabled();
  await type('Latitude', '0.3186');
  await press('Add merchant');
  await see('Merchant Bugolobi Bakery created.');
  expect(sandbox.sentTo('POST', MERCHANTS)).toMatchObject([
    { wardId: 'kampala-bugolobi', latitude: 0.3186, longitude: 32.6 },
  ]);
  // Or the next merchant's parcels would be fetched here.
  expect(screen.getByLabelText('Latitude')).toHaveDisplayValue('');
});

test('who looks after delivery partners lands there, and adds one without an area', async () => {
  await open(undefined, 'delivery-officer');
  await see('Joel Waiswa');
  expect(screen.queryByText('Add merchant')).not.toBeOnTheScreen();
  fireEvent.press(screen.getByRole('tab', { name: 'Add delivery partner' }));
  await type("Phone (the delivery partner's login)", '+256 772 555 002');
  await type('Name', 'Aisha Nabirye');
  await type('Vehicle type (e.g. MOTORCYCLE)', 'MOTORCYCLE');
  await press('Add delivery partner');
  await see('Delivery Partner Aisha Nabirye created.');
  expect(sandbox.sentTo('POST', '/operations/accounts/riders')).toEqual([
    { phone: '+256772555002', name: 'Aisha Nabirye', vehicleType: 'MOTORCYCLE' },
  ]);
});
