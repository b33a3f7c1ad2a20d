import type { CommissionPolicy } from '../../api/assets/assetDesk';
import { motorsCatalogueRows } from './motors/sparePartsRules';
import { paperAddress } from './papers/usePaperOpener';
import { commissionRate, currentPolicy } from './terms/commissionRules';

const NOW = Date.parse('2026-03-05T09:00:00Z');
const policy = (more: Partial<CommissionPolicy>): CommissionPolicy => ({
  vertical: 'MOTORS',
  channel: 'B2C',
  commission_bps: 100,
  effective_from: '2026-01-01T00:00:00Z',
  ...more,
});

test('a rate of tomorrow holds today only for property', () => {
  const tomorrow = { commission_bps: 900, effective_from: '2026-03-06T00:00:00Z' };
  const policies = [
    policy({ commission_bps: 250, effective_from: '2026-02-01T00:00:00Z' }),
    policy({}),
    policy(tomorrow),
    policy({ channel: null, commission_bps: 5 }),
    policy({ vertical: 'PROPERTY', ...tomorrow }),
    policy({ vertical: 'PROPERTY' }),
  ];
  const rate = (...[vertical, channel]: [CommissionPolicy['vertical'], 'B2C' | 'B2B']) =>
    currentPolicy(policies, vertical, channel, NOW)?.commission_bps;
  expect(rate('MOTORS', 'B2C')).toBe(250);
  expect(rate('MOTORS', 'B2B')).toBe(5);
  expect(rate('PROPERTY', 'B2C')).toBe(900);
  expect(rate('PROPERTY', 'B2B')).toBeUndefined();
});

test.each([
  ['7.5', 750],
  ['0.29', 29],
  ['99.99', 9999],
  ['100', undefined],
  ['1.234', undefined],
  ['5%', undefined],
])('a commission of %j is sent as %j', (typed, bps) =>
  expect(commissionRate.read(typed)).toBe(bps),
);

test('the goods for vehicles end where the way up loops or breaks off', () => {
  const nodes = [
    { id: 'chains', parent_id: 'motorcycle-parts' },
    { id: 'looping', parent_id: 'looped' },
    { id: 'looped', parent_id: 'looping' },
    { id: 'orphan', parent_id: 'gone' },
    { id: 'motorcycle-parts', parent_id: 'automotive-motorcycle' },
    { id: 'automotive-motorcycle', parent_id: null },
  ];
  const found = motorsCatalogueRows(nodes).map(({ id }) => id);
  expect(found).toEqual(['chains', 'motorcycle-parts', 'automotive-motorcycle']);
  expect(motorsCatalogueRows(nodes.slice(0, 5))).toEqual([]);
});

test.each([
  ['HTTPS://cdn.test/1', true],
  ['/files/1', true],
  ['/other/1', false],
  ['ftp://files/1', false],
  ['javascript:alert(1)//https://', false],
  [undefined, false],
])('a paper at %j opens: %s', (url, opens) => {
  const address = expect(() => paperAddress(url));
  if (opens) address.not.toThrow();
  else address.toThrow('Invalid document link.');
});
