import { partnerLine } from './partnerLine';

test.each([
  [
    'merchants',
    { city: { name: 'Kampala' }, order_lines_window: 0, open_dispute_lines: 0 },
    'Kampala · order lines (30d): 0 · open disputes: 0',
  ],
  [
    'riders',
    { ward: { name: 'Ntinda' }, vehicle: 'CARGO_BIKE', phone: '+256', active_deliveries: 0 },
    '— · Ntinda · cargo bike · +256 · active deliveries: 0',
  ],
  [
    'nodes',
    { node_type: 'PUDO', capacity: undefined, current: 3 },
    '— · Transfer point · 3 parcels held · capacity not recorded',
  ],
] as const)('a line of %s tells what is known', (kind, row, line) => {
  expect(partnerLine(kind, { id: 'x', name: 'X', ...row }, 30)).toBe(line);
});
