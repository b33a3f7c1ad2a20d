import { screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { PersonId } from '../../../sandbox/src/data/people';
import type { ProductMeasurements } from '../../api/pricing/measurements';
import type { VehicleCapacity } from '../../api/pricing/vehicleCapacity';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, settle, type } from '../../testing/steps';
import { HandlingServicesPanel } from './handlingServices/HandlingServicesPanel';
import { CityApprovalsPanel } from './shared/CityApprovalsPanel';
import { DeliveryBandsPanel } from './shared/DeliveryBandsPanel';
import { DeliveryRatesPanel } from './shared/DeliveryRatesPanel';
import { MeasurementAlertsPanel } from './shared/MeasurementAlertsPanel';
import { VehicleCapacityPanel } from './shared/VehicleCapacityPanel';

const sandbox = installSandbox();
const KAMPALA = { cityId: 'kampala', cityName: 'Kampala', canApprove: true, canManageRates: true };

interface Case {
  panel: ReactElement;
  who?: PersonId;
  /** What the worker types, and waits for. */
  prepare: () => Promise<unknown>;
  change: () => unknown;
  send: string;
}

test.each<[string, Case]>([
  [
    'a change is approved',
    {
      panel: <CityApprovalsPanel />,
      prepare: async () => {
        await see(/^delivery rates · set rate/);
        await type('Comment (needed to reject, return or ask)', 'Fine', 0);
      },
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
      prepare: async () => {
        await see(/^0-10: 0/);
        await type('Reason for the change', 'Fuel is dearer');
        await press('Show history');
      },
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
    'a rate is replaced in a city that the list leaves out',
    {
      panel: <DeliveryRatesPanel />,
      who: 'country-ceo',
      prepare: async () => {
        await see(/^jinja · MERCHANT_TO_CUSTOMER · Motorcycle/);
        await type('Show city (id, optional)', 'kampala');
        await waitFor(() => expect(screen.queryByText(/^jinja · /)).toBeNull());
        await type('City id', 'jinja', 0);
        await see(/^In force now: jinja · MERCHANT_TO_CUSTOMER · Motorcycle · base 1500.00/);
        await type('Base fee per vehicle trip (UGX, starts at 0)', '2500');
        await type('Rate per 0.01 km unit', '5');
      },
      change: () => {
        for (const rate of sandbox.world.deliveryPrices.rates) rate.base_fee = '9000.00';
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
        await type('Maximum volume (L)', '130');
      },
      change: () =>
        changeAnswer<VehicleCapacity>(
          sandbox,
          '/operations/vehicle-capacity?cityId=kampala',
          ({ current }) => {
            for (const limit of current) limit.maxWeightKg = 70;
          },
        ),
      send: 'Save',
    },
  ],
  [
    'a service is replaced',
    {
      panel: <HandlingServicesPanel />,
      prepare: async () => {
        await type('City id', 'kampala');
        await see(/^Cool box/);
        await type('Code (e.g. ASSISTED_LOADING)', 'COOL_BOX');
        await type('Fee per trip (UGX; blank = no price yet)', '1500');
        await type('Reason', 'Agreed with the riders');
      },
      change: () =>
        sandbox.world.handlingServices.set({
          cityId: 'kampala',
          code: 'COOL_BOX',
          label: 'Cool box',
          triggerFlags: ['FOOD'],
          vehicleType: null,
          enabled: true,
          fee: '9000',
          reason: 'Ice is dear',
        }),
      send: 'Save service',
    },
  ],
  [
    'the size of a product is replaced',
    {
      panel: <MeasurementAlertsPanel />,
      prepare: async () => {
        await type('Product id', 'product-1');
        await see(/^PRODUCT v1: 0.8 kg/);
        await type('Length (cm)', '33');
      },
      change: () =>
        changeAnswer<ProductMeasurements>(
          sandbox,
          '/operations/measurements/product-1',
          ({ platform }) => {
            for (const value of platform) value.weight_kg = 4;
          },
        ),
      send: 'Save',
    },
  ],
  [
    'the size of a category is replaced',
    {
      panel: <MeasurementAlertsPanel />,
      prepare: async () => {
        await press('Set default', 0);
        await type('Category id', 'groceries');
        await screen.findByDisplayValue('1.2');
        await type('Length (cm)', '33');
      },
      change: () => {
        const { categoryMeasurements: sizes } = sandbox.world;
        const before = sizes.find('groceries');
        if (before) sizes.set('groceries', { ...before, weight_kg: 3 });
      },
      send: 'Save',
    },
  ],
])('nothing goes out when %s that a colleague has changed meanwhile', async (_, one) => {
  const { queries } = await renderDesk(one.panel, sandbox.signInAs(one.who ?? 'city-manager'));
  await one.prepare();
  await expectHeld(sandbox, {
    change: async () => {
      await one.change();
      // Their change is on the screen by now, and yet nobody has looked at it.
      await settle(() => queries.refetchQueries({ type: 'active' }));
    },
    send: () => press(one.send, 0),
    says: /^This has changed meanwhile/,
  });
});

test('a service is ended as it shows at the press, however long its reason has stood', async () => {
  const { queries } = await renderDesk(<HandlingServicesPanel />, sandbox.signInAs('city-manager'));
  await type('City id', 'jinja');
  await see(/^Assisted loading .* UGX 4000.00/);
  await type('Reason', 'Nobody asks for it');
  sandbox.world.handlingServices.set({
    cityId: 'jinja',
    code: 'ASSISTED_LOADING',
    label: 'Assisted loading',
    triggerFlags: ['OVERSIZED'],
    vehicleType: null,
    enabled: true,
    fee: '9000',
    reason: 'Loaders ask for more',
  });
  await settle(() => queries.refetchQueries({ type: 'active' }));
  await see(/^Assisted loading .* UGX 9000.00/);
  await press('End');
  await see('Submitted to the City Manager.');
});
