import { amountProblem } from './paymentRules';

const UNREADABLE = 'Enter the amount received in shillings.';

test.each([
  ['', '45000', undefined],
  ['45000', '45000', undefined],
  ['9000', '45000.00', undefined],
  ['0045000.00', '45000', undefined],
  ['0', '45000', UNREADABLE],
  ['0.00', '45000', UNREADABLE],
  ['10.125', '45000', UNREADABLE],
  ['10,000', '45000', UNREADABLE],
  ['1234567890123', '9999999999999', UNREADABLE],
  ['45001', '45000', 'Only UGX 45,000 is still owed on this invoice.'],
  ['45000.01', '45000', 'Only UGX 45,000 is still owed on this invoice.'],
])('an amount of "%s" on %s owed', (typed, outstanding, problem) => {
  expect(amountProblem(typed, outstanding)).toBe(problem);
});
