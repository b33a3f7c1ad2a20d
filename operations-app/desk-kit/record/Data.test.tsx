import { render, screen } from '@testing-library/react-native';
import { Data } from './Data';

test('an answer shows as it came, and says what must stay secret and what is left out', () => {
  const value = {
    case_number: 'C1',
    closed: null,
    evidence: [],
    reason_code: 'LATE',
    pickup_pin: '1234',
    claimCode: '88',
    accessToken: 't0ps',
    contact_phone: '+256 700 000001',
    rows: Array.from({ length: 62 }, (_, row) => `row ${row}`),
  };
  render(<Data value={value} />);
  for (const text of [
    'case number: C1',
    'closed: null',
    'evidence',
    'none',
    'row 49',
    'and 12 more',
  ]) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
  expect(screen.getByText('reason code: LATE')).toBeOnTheScreen();
  expect(screen.getByText('contact phone: +256 700 000001')).toBeOnTheScreen();
  for (const secret of ['pickup pin', 'claimCode', 'accessToken']) {
    expect(screen.getByText(`${secret}: (hidden)`)).toBeOnTheScreen();
  }
  expect(screen.queryByText(/1234|88|t0ps|row 50/i)).toBeNull();
});

test.each([[null], [undefined], [[]]])('%j reads "none"', (value) => {
  render(<Data value={value} />);
  expect(screen.getByText('none')).toBeOnTheScreen();
});
