import type { ReactElement } from 'react';
import type { QuoteSettings } from '../../api/shipping/deliveryQuotes';
import type { PolicyChain } from '../../api/shipping/shippingPolicy';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { choose, press, see, settle, type } from '../../testing/steps';
import { DeliveryQuoteCard } from './DeliveryQuoteCard';
import { MeasurementProfilesCard } from './measurementProfiles/MeasurementProfilesCard';
import { PolicyForm } from './policy/PolicyForm';

const sandbox = installSandbox();

interface Case {
  card: ReactElement;
  prepare: () => Promise<unknown>;
  change: () => unknown;
  send: string;
}

test.each<[string, Case]>([
  [
    'the policy of a category',
    {
      card: <PolicyForm categoryId="cases" />,
      prepare: async () => {
        await see(/^v1 \[/);
        await type('Reason', 'Too few sold', 0);
      },
      change: () =>
        changeAnswer<PolicyChain>(
          sandbox,
          '/operations/shipping-policies/categories/cases',
          ({ path }) => {
            for (const { policy } of path) if (policy) policy.version += 1;
          },
        ),
      send: 'Save policy',
    },
  ],
  [
    'how long a quote holds',
    {
      card: <DeliveryQuoteCard />,
      prepare: async () => {
        await see(/^Now: 30 minutes/);
        await type('Reason', 'Riders are fast');
      },
      change: () =>
        changeAnswer<QuoteSettings>(sandbox, '/operations/delivery-quote-settings', (now) => {
          now.quoteLifetimeMinutes = 60;
        }),
      send: 'Save',
    },
  ],
  [
    'the size of a category',
    {
      card: <MeasurementProfilesCard categoryId="groceries" cityId="" />,
      prepare: async () => {
        await press('Edit or approve');
        await type('Height (cm)', '12');
        await type('Reason', 'Measured ten');
      },
      change: () => {
        const { categoryMeasurements: sizes } = sandbox.world;
        const before = sizes.find('groceries');
        if (before) sizes.set('groceries', { ...before, weight_kg: 3 });
      },
      send: 'Save (approved value)',
    },
  ],
])("%s isn't replaced when a colleague has changed it meanwhile", async (_, one) => {
  const { queries } = await renderDesk(one.card, sandbox.signInAs('city-manager'));
  await one.prepare();
  await expectHeld(sandbox, {
    change: async () => {
      await one.change();
      // Their change is on the screen by now, and yet nobody has looked at it.
      await settle(() => queries.refetchQueries({ type: 'active' }));
    },
    send: () => press(one.send),
    says: /^This has changed meanwhile/,
  });
});

test("what the worker has changed themselves is no colleague's change", async () => {
  await renderDesk(<PolicyForm categoryId="cases" />, sandbox.signInAs('city-manager'));
  await see(/^v1 \[/);
  await type('Reason', 'Too few sold', 0);
  await press('Restore Vemora baseline for this category');
  await see('Saved and in force.');
  await see(/^v2 \[/);
  for (const [mode, version] of [
    ['Not deliverable', /^v3 \[/],
    ['Special review - Vemora checks first', /^v4 \[/],
  ] as const) {
    await choose('Listing mode', mode);
    await press('Save policy');
    await see(version);
  }
});
