import type { DispatchRider } from '../../../api/dispatch/dispatch';
import { riderLine, ridersByStatus, ridersTitle } from './riderWords';

const READ_AT = Date.parse('2025-03-03T12:00:00Z');
const RIDER: DispatchRider = {
  rider_id: 'rider-1',
  agent_id: 'agent-1',
  name: 'Yusuf Kiggundu',
  vehicle_type: 'MOTORCYCLE',
  status: 'AVAILABLE',
  city: 'Kampala',
  location_state: 'CURRENT',
  location_updated_at: null,
  current_jobs: [],
  can_take_more: true,
  position: null,
};

test('delivery partners stand by their status, unknown ones last', () => {
  const riders = ['OFF_SHIFT', 'ON_BREAK', 'DELIVERING', 'AVAILABLE'].map((status) => ({
    ...RIDER,
    status: status as DispatchRider['status'],
  }));
  expect(ridersByStatus(riders).map(({ status }) => status)).toEqual([
    'AVAILABLE',
    'DELIVERING',
    'OFF_SHIFT',
    'ON_BREAK',
  ]);
  expect(ridersTitle(riders)).toBe('Delivery Partners (1 available of 4)');
});

test.each<[line: string, rider: Partial<DispatchRider>]>([
  ['Kampala · GPS live', {}],
  [
    'Kampala · GPS live (4 min ago) · 2 job(s) · cannot take more until delivered',
    {
      location_updated_at: '2025-03-03T11:56:00Z',
      current_jobs: [1, 2],
      can_take_more: false,
    },
  ],
  ['Kampala · GPS live', { status: 'OFF_SHIFT', can_take_more: false }],
])('%s', (line, rider) => {
  expect(riderLine({ ...RIDER, ...rider }, READ_AT)).toBe(line);
});
