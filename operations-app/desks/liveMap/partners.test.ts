import type { MapAgent } from '../../api/liveMap/liveMap';
import {
  type PartnerFilter,
  partnerLine,
  partnerLocation,
  partnersPassing,
  partnerTone,
  reportAge,
} from './partners';

const NOW = '2025-03-03T12:00:00.000Z';
const secondsAgo = (seconds: number) => new Date(Date.parse(NOW) - seconds * 1000).toISOString();
const PARTNER: MapAgent = {
  agent_id: 'agent-1',
  name: 'Yusuf Kiggundu',
  position: { lat: 0.3402, lng: 32.6011 },
  stale: false,
  active_deliveries: 0,
  available: true,
  status: 'ACTIVE',
};

test.each<[passes: PartnerFilter[], partner: Partial<MapAgent>]>([
  [['ALL', 'AVAILABLE'], {}],
  [['ALL', 'ASSIGNED'], { active_deliveries: 1 }],
  [['ALL', 'OFFLINE'], { on_shift: false }],
  [['ALL', 'AVAILABLE', 'STALE'], { stale: true }],
  [['ALL', 'AVAILABLE'], { stale: true, location_state: 'CURRENT' }],
  [['ALL', 'STALE'], { available: false, location_state: 'NONE' }],
])('the filters %j let pass a partner with %j', (passes, partner) => {
  const filters: PartnerFilter[] = ['ALL', 'AVAILABLE', 'ASSIGNED', 'OFFLINE', 'STALE'];
  const own = { ...PARTNER, ...partner };
  expect(filters.filter((filter) => partnersPassing([own], filter).length)).toEqual(passes);
});

test.each<[badge: string, tone: string, partner: Partial<MapAgent>]>([
  ['Live', 'healthy', {}],
  ['Stale', 'neutral', { stale: true, active_deliveries: 1 }],
  ['Live', 'healthy', { stale: true, location_state: 'CURRENT' }],
  ['Stale', 'neutral', { location_state: 'STALE', active_deliveries: 1 }],
  ['Tracking interrupted', 'neutral', { location_state: 'INTERRUPTED' }],
  ['Tracking interrupted', 'alert', { location_state: 'INTERRUPTED', active_deliveries: 1 }],
])('the position is "%s" (%s) for %j', (badge, tone, partner) => {
  const own = { ...PARTNER, ...partner };
  expect([partnerLocation(own), partnerTone(own)]).toEqual([badge, tone]);
});

test.each([
  [-5, '0s ago'],
  [59.4, '59s ago'],
  [59.6, '1 min ago'],
  [89, '1 min ago'],
  [90, '2 min ago'],
])('a report from %p seconds ago is from "%s"', (seconds, words) => {
  expect(reportAge({ ...PARTNER, location_updated_at: secondsAgo(seconds) }, NOW)).toBe(words);
});

test('a moment that nobody can read has no age', () => {
  expect(reportAge({ ...PARTNER, location_updated_at: 'soon' }, NOW)).toBe('—');
});

test('a line tells where a partner is and what they carry', () => {
  expect(partnerLine({ ...PARTNER, position: null }, NOW)).toBe('no position · never reported');
  expect(
    partnerLine({ ...PARTNER, active_deliveries: 2, location_updated_at: secondsAgo(30) }, NOW),
  ).toBe('0.34020, 32.60110 · 30s ago · 2 active');
});
