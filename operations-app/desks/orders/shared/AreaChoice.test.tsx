import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, choose, gone, press } from '../../../testing/steps';
import { AreaChoice } from './AreaChoice';

const sandbox = installSandbox();
const chosen = jest.fn();

function Form() {
  const [value, setValue] = useState('');
  const change = (wardId: string) => {
    chosen(wardId);
    setValue(wardId);
  };
  return <AreaChoice optional value={value} onChange={change} />;
}

const open = () => renderDesk(<Form />, sandbox.signInAs('merchant-officer'));

test('another city takes the area away', async () => {
  await open();
  const chooseOnceRead = async (chooser: string, option: string) => {
    fireEvent.press(button(chooser));
    fireEvent.press(await screen.findByRole('menuitem', { name: option }));
  };
  await chooseOnceRead('Town or city', 'Kampala');
  await chooseOnceRead('Area', 'Kololo');
  await choose('Town or city', 'Gulu');
  await chooseOnceRead('Area', 'Pece');
  await choose('Area', 'Not now');
  expect(chosen.mock.calls.flat()).toEqual(['', 'kampala-kololo', '', 'gulu-pece', '']);
});

test('lists that could not be loaded are asked for again', async () => {
  sandbox.answerOnce('GET', '/operations/cities', 500, { error: 'No.' });
  sandbox.answerOnce('GET', '/operations/cities/kampala/wards', 500, { error: 'No.' });
  await open();
  await press('Try loading areas again');
  await gone('Try loading areas again');
  await choose('Town or city', 'Kampala');
  await screen.findByText('Try loading areas again');
  expect(button('Area')).toBeDisabled();
  await press('Try loading areas again');
  await choose('Area', 'Kololo');
});
