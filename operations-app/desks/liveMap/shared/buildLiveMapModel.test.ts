import type { LiveMapAnswer, MapDelivery } from '../../../api/liveMap/liveMap';
import { ALL_LAYERS, buildLiveMapModel } from './buildLiveMapModel';

const SHOP = { lat: 0.31, lng: 32.57 };
const ROAD = { lat: 0.32, lng: 32.58 };
const HOME = { lat: 0.33, lng: 32.59 };

const delivery = (id: string, places: Partial<MapDelivery>): MapDelivery => ({
  fulfillment_group_id: id,
  order_id: `order-${id}`,
  state: 'PICKED_UP',
  state_entered_at: '2025-03-03T12:00:00Z',
  merchant_id: 'merchant-1',
  ...places,
});
const partner = { active_deliveries: 0, available: true, status: 'ACTIVE' };

const ANSWER: LiveMapAnswer = {
  generated_at: '2025-03-03T12:00:00Z',
  agents: [
    { ...partner, agent_id: 'a', name: 'Yusuf', position: ROAD, stale: true },
    { ...partner, agent_id: 'b', position: null, stale: false },
  ],
  deliveries: [
    delivery('1', { pickup: SHOP, rider_position: ROAD, dropoff: HOME, merchant_name: 'Rose' }),
    delivery('2', { pickup: SHOP, dropoff: HOME }),
    delivery('3', { pickup: SHOP }),
  ],
  pudos: [{ id: 'x', name: 'Depot', position: SHOP, status: 'ACTIVE' }],
  pudo_stations: [{ id: 'x', name: 'Corner Shop', position: HOME, status: 'ACTIVE' }],
  service_areas: [
    { ward_id: 'w', name: 'Ntinda', bounds: { north: 1 } },
    { ward_id: 'v', name: 'Kololo', bounds: null },
  ],
};

test('everything with a place is drawn, and what is selected stands out', () => {
  const selected = { kind: 'DELIVERY', id: '1', orderId: 'order-1' } as const;
  const { markers, lines, areas } = buildLiveMapModel(ANSWER, ALL_LAYERS, selected);
  expect(markers.map(({ key, label, title }) => [key, label, title])).toEqual([
    ['pudo-x', 'H', 'PUDO: Depot'],
    ['pudo-x', 'P', 'PUDO: Corner Shop'],
    ['rider-a', 'R', 'Yusuf (stale)'],
    ['merchant-1', 'S', 'Merchant: Rose'],
    ['drop-1', 'D', 'Order order-1 · PICKED_UP'],
    ['merchant-2', 'S', 'Merchant: merchant-1'],
    ['drop-2', 'D', 'Order order-2 · PICKED_UP'],
    ['merchant-3', 'S', 'Merchant: merchant-1'],
  ]);
  const standsOut = markers.filter(({ highlighted }) => highlighted);
  expect(standsOut.map(({ key }) => key)).toEqual(['merchant-1', 'drop-1']);
  expect(lines.map(({ key, path }) => [key, path])).toEqual([
    ['del-1', [SHOP, ROAD, HOME]],
    ['del-2', [SHOP, HOME]],
  ]);
  expect(areas).toEqual([{ key: 'area-w', bounds: { north: 1 } }]);
});

test('a layer that is off draws nothing', () => {
  expect(buildLiveMapModel(ANSWER, new Set())).toEqual({ markers: [], lines: [], areas: [] });
  const { markers } = buildLiveMapModel(ANSWER, new Set(['RIDER']));
  expect(markers.map(({ key }) => key)).toEqual(['rider-a']);
});
