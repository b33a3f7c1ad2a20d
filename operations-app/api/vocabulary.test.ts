import { workLabel } from './vocabulary';

test.each([
  ['C2C', 'C2c'],
  ['PUDO_PARTNER_OFFICER', 'PUDO Partner Officer'],
  ['COUNTRY_CEO', 'Country CEO'],
  ['CUSTOMER_GROWTH_OFFICER', 'City Customer Growth Officer'],
  ['CUSTOMER_GROWTH', 'Customer Growth'],
  [undefined, 'No title'],
])('%s is shown as %s', (code, label) => {
  expect(workLabel(code)).toBe(label);
});
