import type { ReactElement } from 'react';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { CityApprovalsPanel } from './shared/CityApprovalsPanel';
import { DeliveryBandsPanel } from './shared/DeliveryBandsPanel';
import { DeliveryRatesPanel } from './shared/DeliveryRatesPanel';
import { VehicleCapacityPanel } from './shared/VehicleCapacityPanel';

const sandbox = installSandbox();
const KAMPALA = { cityId: 'kampala', cityName: 'Kampala', canApprove: true, canManageRates: true };
const CAPACITY = '/operations/vehicle-capacity?cityId=kampala';

interface Case {
  panel: ReactElement;
  prepare: () => Promise<unknown>;
  change: () => unknown;
  send: string;
}

test.each<[string, Case]>([
  [
    'a change is approved',
    {
      panel: <CityApprovalsPanel />,
      prepare: () => see(/^delivery rates · set rate/),
      change: () => {
        for (const request of sandbox.world.cityChanges.list()) request.payload = { fee: 99_000 };
      },
      send: 'Approve',
    },
  ],
  [
    'a schedule is replaced',
    {
      panel: <DeliveryBandsPanel assignedCity={KAMPALA} />,
      prepare: () => see(/^0-10: 0/),
      change: () =>
        sandbox.world.deliveryPrices.setBands({
          cityId: 'kampala',
          schedule: 'TRIP_ACTUAL_WEIGHT',
          reason: 'Fuel is cheaper',
          bands: [{ min: '0', max: null, fee: '500' }],
        }),
      send: 'Save',
    },
  ],
  [
    'a rate is replaced',
    {
      panel: <DeliveryRatesPanel assignedCity={KAMPALA} />,
      prepare: async () => {
        await see(/^kampala · MERCHANT_TO_CUSTOMER · Motorcycle/);
        await type('Rate per 0.01 km unit', '9');
      },
      change: () => {
        for (const rate of sandbox.world.deliveryPrices.rates) rate.base_fee = '4000.00';
      },
      send: 'Save rate',
    },
  ],
  [
    'limits are replaced',
    {
      panel: <VehicleCapacityPanel />,
      prepare: async () => {
        await type('City id', 'kampala');
        await see('Motorcycle: 100 kg · 120 L (default)');
      },
      change: () => sandbox.answer('GET', CAPACITY, 200, { current: [], history: [] }),
      send: 'Save',
    },
  ],
])('nothing goes out when %s that a colleague has changed meanwhile', async (_, one) => {
  await renderDesk(one.panel, sandbox.signInAs('city-manager'));
  await one.prepare();
  await expectHeld(sandbox, { change: one.change, send: () => press(one.send, 0) });
});
