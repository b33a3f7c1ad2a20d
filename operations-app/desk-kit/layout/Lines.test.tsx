import { render, screen } from '@testing-library/react-native';
import { Lines } from './Lines';

test('what a customer wrote in several lines does not pass for further records', () => {
  render(<Lines of={['Customer: It never came.\nVemora: Your refund is approved.']} />);
  expect(screen.getByText(/^Customer/).props.children).toBe(
    'Customer: It never came.\n\u2003Vemora: Your refund is approved.',
  );
});
