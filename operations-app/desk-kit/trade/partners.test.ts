import { availableRoutes, deliveryFilter, designationMessage, partnerStateLabel } from './partners';
import { vehicleLabel } from './vehicles';

test('codes have their labels, and unknown ones read as they can', () => {
  expect(partnerStateLabel('OUT_FOR_DELIVERY')).toBe('On the way');
  expect(partnerStateLabel('AT_MERCHANT')).toBe('at merchant');
  expect(vehicleLabel('VAN')).toBe('Van');
  expect(vehicleLabel('CARGO_BIKE')).toBe('cargo bike');
  expect(vehicleLabel('CARGO_BIKE', String)).toBe('CARGO_BIKE');
});

test('a choice of the list becomes fields of the query', () => {
  expect(deliveryFilter('ONLINE')).toEqual({ status: 'ACTIVE', availability: 'ONLINE' });
  expect(deliveryFilter('ON_DELIVERY')).toEqual({ work: 'ON_DELIVERY' });
  expect(deliveryFilter('ALL')).toEqual({});
});

test('routes that are open, lead elsewhere and are not chosen can be added', () => {
  const route = (originCityId: string, destinationCityId: string, status = 'ACTIVE') => ({
    originCityId,
    destinationCityId,
    status,
  });
  const open = [route('jinja', 'kampala'), route('gulu', 'kampala')];
  const others = [
    route('kampala', 'jinja'),
    route('gulu', 'gulu'),
    route('gulu', 'jinja', 'PAUSED'),
  ];
  expect(availableRoutes([...others, ...open], [route('kampala', 'jinja')])).toEqual(open);
});

test('a designation that waits for approval is not reported as saved', () => {
  expect(designationMessage({ status: 'PENDING_APPROVAL' })).toMatch(/^Sent to the City Manager/);
  for (const answer of [null, 'PENDING_APPROVAL', {}, { status: 'ACTIVE' }]) {
    expect(designationMessage(answer)).toBe('Designation saved.');
  }
});
