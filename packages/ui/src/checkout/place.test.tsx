import { fireEvent, render, screen } from '@testing-library/react-native';
import { button, choose, type } from '../testing/screenSteps';
import { NamedAreaPicker } from './NamedAreaPicker';
import { placeText } from './placeText';

const LABEL = 'District or city';
const units = ['Mbarara', 'Gulu', 'Mbarara'].map((name) => ({ name }));

test('a place is chosen from the list, or typed where it isn’t there', async () => {
  const change = jest.fn();
  const picker = { units, value: 'Ntinda', onChange: change };
  const { rerender } = render(<NamedAreaPicker {...picker} />);
  fireEvent.press(screen.getByLabelText(LABEL));
  const names = screen.getAllByRole('menuitem').map((item) => item.props.accessibilityLabel);
  expect(names).toHaveLength(3);
  fireEvent.press(screen.getByRole('menuitem', { name: 'Ntinda' }));
  await choose(LABEL, 'Gulu');
  fireEvent.press(button('My place is not listed'));
  await type(LABEL, 'Kira');
  expect(change.mock.calls.flat()).toEqual(['Ntinda', 'Gulu', 'Kira']);
  fireEvent.press(button('Choose from list'));
  expect(screen.getByLabelText(LABEL)).toHaveAccessibilityValue({ text: 'Ntinda' });

  const retry = jest.fn();
  rerender(<NamedAreaPicker {...picker} units={[]} loading onRetry={retry} />);
  expect(screen.getByText('Loading places… You can type the name.')).toBeOnTheScreen();
  rerender(<NamedAreaPicker {...picker} units={[]} onRetry={retry} />);
  fireEvent.press(button('Load places again'));
  expect(retry).toHaveBeenCalled();
});

test('the parts of a place stand in a line, each once', () => {
  expect(placeText(' Ntinda ', null, 'Kampala', '', 'KAMPALA', 7, 'Uganda')).toBe(
    'Ntinda, Kampala, Uganda',
  );
});
