import { screen } from '@testing-library/react-native';
import { expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, press, see, settle, type } from '../../../testing/steps';
import { SecondPickupRulePanel } from './SecondPickupRulePanel';

const sandbox = installSandbox();
const RULE = '/operations/dispatch/second-pickup-rule';
const RADIUS = /^Near the first pickup/;
const CORRIDOR = /^On the route/;
const REASON = 'Why you are changing this (recorded)';
const SAVED = 'Saved. The change is in the action log.';

const open = () => renderDesk(<SecondPickupRulePanel />, sandbox.signInAs('fulfilment-officer'));
const field = (label: string | RegExp) => screen.getByLabelText(label);

test('a change is saved with its reason, and stands in the history', async () => {
  await open();
  await see('Never changed: 1500 m from the first pickup, 500 m from the route.');
  await type(REASON, ' Heavy traffic ');
  expect(button('Save rule')).toBeDisabled();
  await type(RADIUS, '25000');
  await see('Enter a whole number from 1 to 20000.');
  await type(RADIUS, '1200');
  await press('Save rule');
  await see(SAVED);
  await see(/ · 1200 m \/ 500 m · Heavy traffic$/);
  expect(sandbox.sentTo('PUT', RULE)).toEqual([
    { firstPickupRadiusM: 1200, routeCorridorM: 500, reason: 'Heavy traffic' },
  ]);
  expect(field(REASON)).toHaveDisplayValue('');
  await type(REASON, 'Less traffic');
  await see(SAVED);
  await type(CORRIDOR, '400');
  expect(screen.queryByText(SAVED)).toBeNull();
});

test('a distance that a colleague has set is not undone unseen, and nothing typed is lost', async () => {
  const { queries } = await open();
  await type(RADIUS, '1200');
  await type(REASON, 'Heavy traffic');
  await expectHeld(sandbox, {
    change: async () => {
      sandbox.world.secondPickup = { firstPickupRadiusM: 900, routeCorridorM: 300 };
      // The screen has read it before the press.
      await settle(() => queries.refetchQueries({ queryKey: ['second-pickup-rule'] }));
    },
    send: () => press('Save rule'),
    says: /^This has changed meanwhile/,
  });
  expect(field(CORRIDOR)).toHaveDisplayValue('300');
  sandbox.answer('PUT', RULE, 409, { error: 'Not during the holidays.' });
  await press('Save rule');
  await see('Not during the holidays.');
  expect(field(RADIUS)).toHaveDisplayValue('1200');
  expect(field(REASON)).toHaveDisplayValue('Heavy traffic');
});
