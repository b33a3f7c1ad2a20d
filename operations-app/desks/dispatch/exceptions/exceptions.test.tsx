import { fireEvent, screen } from '@testing-library/react-native';
import { setBaseUrl } from '../../../core/client';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { gone, press, see, settle } from '../../../testing/steps';
import { Dispatch } from '../Dispatch';

const sandbox = installSandbox();
const HANDOVERS = '/operations/handover-exceptions';
const RESOLUTION = 'What was verified and done';

const open = () =>
  renderDesk(<Dispatch />, sandbox.signInAs('fulfilment-officer'), {
    route: 'Dispatch',
    params: { tab: 'EXCEPTIONS' },
  });

const first = (name: string) => screen.getAllByRole('button', { name })[0] as never;
const resolutions = () => screen.findAllByLabelText(RESOLUTION);
const resolve = (place: number) =>
  settle(() =>
    fireEvent.press(screen.getAllByRole('button', { name: 'Mark resolved' })[place] as never),
  );

test('an exception opens its delivery beside the list, and leads to its order', async () => {
  const { opened } = await open();
  await screen.findAllByText('No delivery partner accepted');
  await settle(() => fireEvent.press(first('Open in dispatch')));
  await see(/^(Assign a delivery partner|Reassign) · order/);
  expect(screen.getByRole('tab', { name: 'Exceptions' })).toBeSelected();
  expect(opened().params).toMatchObject({ tab: 'EXCEPTIONS', groupId: expect.any(String) });
  await settle(() => fireEvent.press(first('Open order')));
  expect(opened()).toMatchObject({ name: 'OrderDesk', params: { orderId: expect.any(String) } });
});

test('what became of a parcel is recorded, and other texts stay', async () => {
  await open();
  const [damaged, missing] = await resolutions();
  fireEvent.changeText(damaged as never, ' abcd ');
  expect(first('Mark resolved')).toBeDisabled();
  fireEvent.changeText(damaged as never, ' Replaced the box ');
  fireEvent.changeText(missing as never, 'Asked both sides');
  await resolve(0);
  await gone('Damaged at handover');
  expect(sandbox.sentTo('POST', `${HANDOVERS}/handover-1/resolve`)).toEqual([
    { resolution: 'Replaced the box' },
  ]);
  expect(screen.getByLabelText(RESOLUTION)).toHaveDisplayValue('Asked both sides');
});

test('a refusal is told, and a failed reading keeps what was typed', async () => {
  const { queries } = await open();
  const [damaged] = await resolutions();
  fireEvent.changeText(damaged as never, 'Replaced the box');
  sandbox.answerOnce('POST', `${HANDOVERS}/handover-1/resolve`, 409, { error: 'Too late.' });
  await resolve(0);
  await see('Too late.');
  sandbox.switches.set({ fail: true }, HANDOVERS);
  await settle(() => queries.refetchQueries({ queryKey: ['handover-exceptions'] }));
  await see("Couldn't load handover exceptions");
  expect(screen.queryByText('No open handover exceptions in your cities.')).toBeNull();
  expect(screen.queryByLabelText(RESOLUTION)).toBeNull();
  sandbox.switches.clear();
  await press('Try again');
  expect((await resolutions())[0]).toHaveDisplayValue('Replaced the box');
});

test('the receiver shows photos of the parcel', async () => {
  setBaseUrl('https://service.test');
  await open();
  const photo = await screen.findByLabelText('Photo 2 from the receiver');
  expect(photo.props.source).toEqual({ uri: 'https://service.test/sandbox/parcels/side.svg' });
});
