/*
 * Runs the exceptions tab of the whole dispatch desk against a sandbox service: following links,
 * recording a resolution, refusals, failed readings and photos. The tests act through labels and
 * buttons as a user would, then look at the screen, the opened route or the requests sent. Numbers
 * after a label pick one of several entries.
 */
import { screen, waitFor } from '@testing-library/react-native';
import { setBaseUrl } from '../../../core/client';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, see, settle, type } from '../../../testing/steps';
import { Dispatch } from '../Dispatch';

const sandbox = installSandbox();
const HANDOVERS = '/operations/handover-exceptions';
const RESOLUTION = 'What was verified and done';

const open = () =>
  renderDesk(<Dispatch />, sandbox.signInAs('fulfilment-officer'), {
    route: 'Dispatch',
    params: { tab: 'EXCEPTIONS' },
  });

test('an exception opens its delivery beside the list, and leads to its order', async () => {
  const { opened } = await open();
  await screen.findAllByText('No delivery partner accepted');
  // Entries repeat the same buttons, so the index picks the first one.
  await press('Open in dispatch', 0);
  await see(/^(Assign a delivery partner|Reassign) · order/);
  // Opening a delivery must add it to the address without leaving the exceptions tab.
  expect(screen.getByRole('tab', { name: 'Exceptions' })).toBeSelected();
  expect(opened().params).toMatchObject({ tab: 'EXCEPTIONS', groupId: expect.any(String) });
  await press('Open order', 0);
  expect(opened()).toMatchObject({ name: 'OrderDesk', params: { orderId: expect.any(String) } });
});

test('what became of a parcel is recorded, and other texts stay', async () => {
  await open();
  // Six characters as typed, but only four without the spaces, which is one too few.
  await type(RESOLUTION, ' abcd ', 0);
  expect(button('Mark resolved', 0)).toBeDisabled();
  await type(RESOLUTION, ' Replaced the box ', 0);
  // Typed before the first entry is sent, so the refresh after sending has a text it could lose.
  await type(RESOLUTION, 'Asked both sides', 1);
  await press('Mark resolved', 0);
  await see('The resolution is recorded.');
  // The resolved parcel goes once the list is read again, which leaves one of the two fields.
  await waitFor(() => expect(screen.getAllByLabelText(RESOLUTION)).toHaveLength(1));
  // Exactly one request went out, with the spaces trimmed off.
  expect(sandbox.sentTo('POST', `${HANDOVERS}/handover-1/resolve`)).toEqual([
    { resolution: 'Replaced the box' },
  ]);
  expect(screen.getByLabelText(RESOLUTION)).toHaveDisplayValue('Asked both sides');
});

test('a refusal is told, and a failed reading keeps what was typed', async () => {
  const { queries } = await open();
  await type(RESOLUTION, 'Replaced the box', 0);
  // The refusal must leave both the entry and its text in place, as the rest of the test builds on
  // them.
  sandbox.answerOnce('POST', `${HANDOVERS}/handover-1/resolve`, 409, { error: 'Too late.' });
  await press('Mark resolved', 0);
  await see('Too late.');
  // Aimed at the handover path, so this section fails by itself.
  sandbox.switches.set({ fail: true }, HANDOVERS);
  await settle(() => queries.refetchQueries({ queryKey: ['handover-exceptions'] }));
  await see("Couldn't load handover exceptions");
  // A list that couldn't be read must not pass for an empty one.
  expect(screen.queryByText('No open handover exceptions in your cities.')).toBeNull();
  expect(screen.queryByLabelText(RESOLUTION)).toBeNull();
  sandbox.switches.clear();
  await press('Try again');
  // The field was gone from the screen in between, so the text can't have been kept by the input
  // itself.
  expect((await screen.findAllByLabelText(RESOLUTION))[0]).toHaveDisplayValue('Replaced the box');
});

test('the receiver shows photos of the parcel', async () => {
  // The photo's address is relative to the service, so a base is needed for the full one expected
  // below.
  setBaseUrl('https://service.test');
  await open();
  const photo = await screen.findByLabelText('Photo 2 from the receiver');
  expect(photo.props.source).toEqual({ uri: 'https://service.test/sandbox/parcels/side.svg' });
});
