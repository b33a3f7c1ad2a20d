import { screen, waitFor } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import type { PersonId } from '../../../sandbox/src/data/people';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { Geography } from '../geography/Geography';
import { MeasurementProfilesCard } from '../shipping/measurementProfiles/MeasurementProfilesCard';
import { ShippingPolicyPanel } from '../shipping/shared/ShippingPolicyPanel';
import { GrantCityRole } from './deliveryRates/GrantCityRole';
import { HandlingServicesPanel } from './handlingServices/HandlingServicesPanel';
import { DeliveryBandsPanel } from './shared/DeliveryBandsPanel';
import { DeliveryRatesPanel } from './shared/DeliveryRatesPanel';

const sandbox = installSandbox();
const KAMPALA = { cityId: 'kampala', cityName: 'Kampala', canApprove: false, canManageRates: true };

interface Case {
  screen: ReactElement;
  who?: PersonId;
  /** What the worker types, each time that they open it. */
  prepare: () => Promise<unknown>;
  send: string;
  to: [method: string, address: string];
}

/** What waits for the City Manager isn't among what is stored, and these show nowhere what was sent last. */
test.each<[string, Case]>([
  [
    'a rate',
    {
      screen: <DeliveryRatesPanel assignedCity={KAMPALA} />,
      prepare: () => type('Rate per 0.01 km unit', '9'),
      send: 'Save rate',
      to: ['PUT', '/operations/city-pricing/delivery-rates'],
    },
  ],
  [
    'the end of a rate',
    {
      screen: <DeliveryRatesPanel />,
      who: 'country-ceo',
      prepare: async () => {
        await press('End', 0);
        await type('Reason', 'Too cheap');
      },
      send: 'End rate',
      to: ['POST', '/operations/delivery-rates/rate-1/end'],
    },
  ],
  [
    'a schedule of bands',
    {
      screen: <DeliveryBandsPanel assignedCity={KAMPALA} />,
      prepare: async () => {
        await see(/^0-10: 0/);
        await type('Reason for the change', 'Fuel is dearer');
      },
      send: 'Save',
      to: ['PUT', '/operations/city-pricing/delivery-bands'],
    },
  ],
  [
    'a handling service',
    {
      screen: <HandlingServicesPanel />,
      prepare: async () => {
        await type('City id', 'kampala');
        await type('Code (e.g. ASSISTED_LOADING)', 'COOL_BOX');
        await type('Reason', 'Ice is dearer');
        await see(/^Cool box/);
      },
      send: 'Save service',
      to: ['PUT', '/operations/handling-services'],
    },
  ],
  [
    'a shipping policy',
    {
      screen: <ShippingPolicyPanel />,
      prepare: async () => {
        await see('Global v1: AUTO · no flags');
        await type('Reason', 'Heavier bikes', 0);
      },
      send: 'Save policy',
      to: ['PUT', '/operations/shipping-policies'],
    },
  ],
  [
    'the baseline of its sizes',
    {
      screen: <MeasurementProfilesCard categoryId="groceries" cityId="" />,
      prepare: async () => {
        await see(/^Category-wide/);
        await type('Reason', 'Measured ten');
      },
      send: 'Restore baseline measurements',
      to: ['POST', '/operations/shipping-defaults/restore-measurements'],
    },
  ],
  [
    "a city's rate manager",
    {
      screen: <GrantCityRole />,
      prepare: async () => {
        await type('Operator id', 'pricing-officer');
        await type('City id', 'kampala');
      },
      send: 'Grant',
      to: ['POST', '/operations/delivery-ops-roles'],
    },
  ],
  [
    'a restriction of a ward',
    {
      screen: <Geography />,
      who: 'city-manager',
      prepare: async () => {
        await see('Kololo');
        await press('Restrict zone', 1);
        await type('Reason (at least 10 characters)', 'Burst pipe on the road');
        await press('Review restriction');
      },
      send: 'Confirm restriction',
      to: ['POST', '/operations/geography/restrictions'],
    },
  ],
])(
  'after a lost answer %s is not sent again untold, whatever was opened meanwhile',
  async (_, one) => {
    const openAndSend = async () => {
      await renderDesk(one.screen, sandbox.signInAs(one.who ?? 'pricing-officer'));
      await one.prepare();
      await press(one.send);
    };
    sandbox.answerOnce(...one.to, 504, {});
    await openAndSend();
    await see(/may have gone through/);
    screen.unmount();
    await openAndSend();
    await see(/may have gone through, so nothing was sent/);
    expect(sandbox.sentTo(...one.to)).toHaveLength(1);
    // Who has checked it means another one.
    await press(one.send);
    await waitFor(() => expect(sandbox.sentTo(...one.to)).toHaveLength(2));
  },
);
