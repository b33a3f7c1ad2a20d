import { render, screen } from '@testing-library/react-native';
import { Data } from './Data';

test('an answer shows as it came, without what must stay secret', () => {
  const value = {
    case_number: 'C1',
    closed: null,
    evidence: [],
    reason_code: 'LATE',
    pickup_pin: '1234',
    claimCode: '88',
    accessToken: 't',
    rows: Array.from({ length: 51 }, (_, row) => `row ${row}`),
  };
  render(<Data value={value} />);
  for (const text of ['case number: C1', 'closed: null', 'evidence', 'none', 'row 49']) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
  expect(screen.getByText('reason code: LATE')).toBeOnTheScreen();
  expect(screen.queryByText(/1234|88|token|row 50/i)).toBeNull();
});

test.each([[null], [undefined], [[]]])('%j reads "none"', (value) => {
  render(<Data value={value} />);
  expect(screen.getByText('none')).toBeOnTheScreen();
});
