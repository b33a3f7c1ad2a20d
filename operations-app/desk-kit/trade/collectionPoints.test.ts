import { canRedirect, pudoFilter, pudoScopeLabel, pudoTypeLabel } from './collectionPoints';

test('kinds and reaches have their labels, and a choice of the list becomes its query', () => {
  expect(pudoTypeLabel('PUDO_STATION')).toBe('Collection point');
  expect(pudoTypeLabel('')).toBe('PUDO Partner');
  expect(pudoScopeLabel('BOTH')).toBe('Within and between cities');
  expect(pudoScopeLabel('ALL_CITIES')).toBe('ALL_CITIES');
  expect(pudoFilter('REMOVED')).toEqual({ status: 'REMOVED' });
  expect(pudoFilter('ALL')).toEqual({});
});

test.each([
  ['SUSPENDED', 'IN_TRANSIT', 'WITH_RIDER', true],
  ['ACTIVE', 'IN_TRANSIT', 'WITH_RIDER', false],
  ['REMOVED', 'PENDING', 'AT_STATION', false],
  ['INACTIVE', 'COMPLETED', 'WITH_RIDER', false],
])('station %s, leg %s, parcel %s: can go elsewhere %s', (status, leg, where, may) => {
  expect(canRedirect(status, leg, where)).toBe(may);
});
