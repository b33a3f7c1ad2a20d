import { fireEvent, screen } from '@testing-library/react-native';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, see } from '../../../testing/steps';
import { Parcels0152Tab } from './Parcels0152Tab';

const sandbox = installSandbox();
const write = (texts: Record<string, string>) => {
  for (const [key, text] of Object.entries(texts)) {
    fireEvent.changeText(screen.getByTestId(`p0152-${key}`), text);
  }
};

test('a parcel is found, held and corrected', async () => {
  await renderDesk(<Parcels0152Tab tab="parcel-exceptions" />, sandbox.signInAs('risk-officer'));
  expect(button('Look up')).toBeDisabled();
  write({ order: ' order-00001005 ' });
  await press('Look up');
  await see(/^merchant: /);
  const [found] = screen.getAllByText(/^package id: /);
  const pkg = String(found?.props.children).replace('package id: ', '');

  // Only the id in its address keeps a button waiting.
  write({ pkg });
  expect(button('Hold')).toBeEnabled();
  expect(button('Correct record')).toBeEnabled();
  expect(button('Resolve')).toBeDisabled();
  write({ holdReason: 'DAMAGED' });
  await press('Hold');
  await see('Parcel held.');
  await see('reason code: DAMAGED');
  expect(sandbox.sentTo('POST', `/operations/packages/${pkg}/hold`)).toEqual([
    { reasonCode: 'DAMAGED' },
  ]);

  write({ eventId: 'event-1', toStatus: 'DELIVERED', why: 'Wrong scan', nodeKind: 'hub' });
  await press('Correct record');
  await see('Correction recorded. The wrong record stays, named by the correction.');
  await see('reason: Wrong scan');
  expect(sandbox.sentTo('POST', `/operations/packages/${pkg}/correction`)).toEqual([
    { eventId: 'event-1', toStatus: 'DELIVERED', nodeType: 'PUDO', reason: 'Wrong scan' },
  ]);
});
