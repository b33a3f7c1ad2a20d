import { fireEvent, screen } from '@testing-library/react-native';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, see, settle, type } from '../../testing/steps';
import { WardDesk } from './WardDesk';

const sandbox = installSandbox();
const NOTES = 'What you saw on the visit';
const WHY = 'Why you need to contact this customer (recorded)';

const open = (person: PersonId = 'city-manager', params?: AppStackParams['WardDesk']) =>
  renderDesk(<WardDesk />, sandbox.signInAs(person), { route: 'WardDesk', params });
const openTab = async (name: RegExp | string) => {
  const tab = await screen.findByRole('tab', { name });
  await settle(() => tab.props.onClick?.());
};

test('a city manager sees the gaps of all wards, opens one and comes back', async () => {
  await open();
  await see('Every ward in your area, with the gaps first');
  await press('Show only wards with gaps');
  await gone('Ntinda · Kampala');
  await press('Showing wards with gaps');
  await press(/^Ntinda · Kampala/);
  await see('Merchants (2)');
  await press('All wards');
  await see(/^8 wards · /);
});

test('a ward opens on its partners, whatever was looked at in the last one', async () => {
  await open('city-manager', { tab: 'orders' });
  await press(/^Ntinda · Kampala/);
  await see('Merchants (2)');
});

test('whoever has one ward is there at once', async () => {
  const { scope } = sandbox.world.people['ward-manager'].profile;
  scope?.wards?.splice(1);
  await open('ward-manager');
  await see('Your wards: partners, orders, parcels waiting and problems');
  await see('Merchants (1)');
  expect(screen.queryByRole('button', { name: 'All wards' })).toBeNull();
});

test('an applicant is visited and recommended, but never by themselves', async () => {
  await open('ward-manager', { wardId: 'gulu-laroo', tab: 'applications' });
  await see('This is your own application, so you cannot recommend it.');
  await type(NOTES, ' 9 letters ');
  await press('No · Location confirmed');
  expect(button('Recommend')).toBeDisabled();
  await type(NOTES, ' Clean shop, friendly owner ');
  // A look at the partners, or at another ward, doesn't cost what was written.
  await press('All wards');
  await press(/^Laroo/);
  await openTab('Partners');
  await openTab(/^To visit/);
  await press('Recommend');
  await see('Recorded. The city partner officer will see it and decide.');
  await see(/ · Recommended · Clean shop, friendly owner$/);
  expect(screen.getByLabelText(NOTES)).toHaveDisplayValue('');
  expect(button('Yes · Location confirmed')).toBeOnTheScreen();
  const id = sandbox.world.partnerApplications.all.find(
    ({ name }) => name === 'Acholi Craft Corner',
  )?.lead_id;
  const sent = sandbox.sentTo('POST', `/operations/ward-desk/applications/${id}/recommendation`);
  expect(sent).toEqual([
    {
      recommendation: 'RECOMMEND',
      notes: 'Clean shop, friendly owner',
      locationConfirmed: true,
      photosConfirmed: false,
      trainedOnApp: false,
    },
  ]);
});

test('a recommendation whose answer was lost is not sent again untold', async () => {
  await open('ward-manager', { wardId: 'gulu-laroo', tab: 'applications' });
  await type(NOTES, 'Clean shop, friendly owner');
  const { fetch } = globalThis;
  const losing = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    const answer = await fetch(...request);
    if (String(request[0]).endsWith('/recommendation')) throw new TypeError('Failed to fetch');
    return answer;
  });
  await press('Recommend');
  await see(/may have gone through/);
  losing.mockRestore();
  await press('Recommend');
  await see(/may have gone through, so nothing was sent/);
  expect(screen.getAllByText(/ · Clean shop, friendly owner$/)).toHaveLength(1);
});

test('a contact that was asked for shows, though its form has closed meanwhile', async () => {
  await open('city-manager', { wardId: 'kampala-ntinda', tab: 'orders' });
  await press('Contact customer of VM-1001');
  await type(WHY, 'The merchant does not answer');
  sandbox.switches.set({ slowMs: 200 }, '/operations/ward-desk/orders');
  fireEvent.press(button('Show contact'));
  fireEvent.press(button('Cancel'));
  await see('Betty Nakimuli · +256772100001');
});

test("a customer's contact needs a reason, and goes with the tab", async () => {
  await open('city-manager', { wardId: 'kampala-ntinda', tab: 'orders' });
  await press('Contact customer of VM-1001');
  await type(WHY, 'The merchant does not answer');
  sandbox.answerOnce('POST', '/operations/ward-desk/orders/order-00001001/customer-contact', 403, {
    error: 'Not now.',
  });
  await press('Show contact');
  await see('Not now.');
  await press('Show contact');
  await see('Betty Nakimuli · +256772100001');
  await openTab(/^Problems/);
  await see(/^Order VM-1001 · since /);
  await openTab('Orders');
  await screen.findByRole('button', { name: 'Contact customer of VM-1001' });
  expect(screen.queryByText(/\+256/)).toBeNull();
});

test("a reason isn't recorded for the next customer", async () => {
  const { orders } = sandbox.world;
  const problem = orders.find(({ flags }) => flags.some(({ status }) => status === 'OPEN'));
  for (const order of orders) order.flags = problem?.flags ?? [];
  await open('city-manager', { wardId: 'kampala-ntinda', tab: 'orders' });
  await press(/^Contact customer of /, 0);
  await type(WHY, 'The merchant does not answer');
  await press(/^Contact customer of /, 0);
  expect(screen.getByLabelText(WHY)).toHaveDisplayValue('');
});

test.each([
  [500, { error: 'Out of order.' }],
  [200, null],
])('an overview that did not come (%i) is not reported as no wards', async (status, answer) => {
  sandbox.answer('GET', '/operations/ward-desk', status as 200, answer as never);
  await open();
  await see("Couldn't load the Ward desk");
  expect(screen.queryByText(/^No ward/)).toBeNull();
});
