import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { CategoryRules } from '../../../api/marketplaceTrust/tradeRules';
import { changeAnswer, expectHeld } from '../../../testing/colleague';
import { installSandbox } from '../../../testing/installSandbox';
import { renderDesk } from '../../../testing/renderDesk';
import { button, gone, nth, press, see, settle, type } from '../../../testing/steps';
import { Trust0150Tab } from './Trust0150Tab';

const sandbox = installSandbox();
const ROOT = '/operations/marketplace-trust';
const NOTE = 'Note: what the decision is based on (required to confirm or verify)';

const open = (tab: string) =>
  renderDesk(<Trust0150Tab tab={tab} />, sandbox.signInAs('risk-officer'));

test('a report of a counterfeit is confirmed with a note', async () => {
  await open('authenticity');
  await see(
    'fake packaging: The seal is printed, not embossed (order order-00001006; 1 open report on this listing)',
  );
  await see('wrong material (order order-00000987; 3 open reports on this listing)');
  expect(screen.getAllByRole('button', { name: 'Take under review' })).toHaveLength(2);
  expect(screen.getAllByRole('button', { name: 'Verified authentic' })).toHaveLength(1);
  await press('Confirm counterfeit', 0);
  await see('Say what the decision is based on.');
  await type(NOTE, 'Seal compared', 0);
  await press('Confirm counterfeit', 0);
  // The case has gone, and its outcome is told all the same.
  await see('Done.');
  await gone(/fake packaging/);
  expect(sandbox.sentTo('POST', `${ROOT}/authenticity-cases/authenticity-1/decide`)).toEqual([
    { decision: 'COUNTERFEIT_CONFIRMED', note: '' },
    { decision: 'COUNTERFEIT_CONFIRMED', note: 'Seal compared' },
  ]);
});

test('a case that a colleague has closed meanwhile is left alone', async () => {
  await open('authenticity');
  await type(NOTE, 'Seal compared', 0);
  await expectHeld(sandbox, {
    change: () => sandbox.answer('GET', `${ROOT}/authenticity-cases`, 200, { cases: [] }),
    send: () => press('Confirm counterfeit', 0),
  });
});

test('a tax rule is drafted, and switched off', async () => {
  await open('tax');
  await see('New tax rule (UG)');
  await type('Name', 'Reduced');
  await type('Rate in percent', 'six');
  await type('From (2026-11-01T00:00+03:00)', '2026-11-01T00:00+03:00');
  expect(button('Save as draft')).toBeDisabled();
  await type('Rate in percent', '6');
  await press('✓ Tax-registered merchants only');
  await press('Save as draft');
  await see('Reduced: VAT 6%');
  expect(sandbox.sentTo('POST', `${ROOT}/tax-rules`)).toEqual([
    {
      taxType: 'VAT',
      name: 'Reduced',
      ratePercent: 6,
      effectiveFrom: '2026-11-01T00:00+03:00',
      inclusive: true,
      registeredMerchantsOnly: false,
    },
  ]);
  await press('Switch off');
  await gone('In force');
});

test('promo codes are switched by their status, unless they have ended', async () => {
  await open('promotions');
  await see('Ended · 100 paid orders · UGX 312,500 given · 0 left');
  await see('No end · 1 paid order · UGX 5,000 given');
  expect(screen.getAllByRole('button')).toHaveLength(2);
  await press('Switch off');
  expect(sandbox.sentTo('POST', `${ROOT}/promotions/promo-1/status`)).toEqual([
    { status: 'DISABLED' },
  ]);
});

test('three presses bring a category back to what its parent says', async () => {
  await open('category-rules');
  const refurbished = () => nth(screen.getAllByRole('button', { name: /Refurbished/ }), 0);
  for (const label of [
    'Refurbished: follows parent (allowed if unset)',
    '✓ Refurbished allowed',
    '✗ Refurbished not allowed',
  ]) {
    await waitFor(() => expect(refurbished()).toHaveTextContent(label));
    await waitFor(() => expect(refurbished()).toBeEnabled());
    await settle(() => {
      fireEvent.press(refurbished());
    });
  }
  expect(sandbox.sentTo('PUT', `${ROOT}/category-rules/food-drinks`)).toEqual(
    [true, false, null].map((value) => ({ refurbished_allowed: value })),
  );
  // What the next press would make of it depends on what stands there.
  await waitFor(() => expect(refurbished()).toBeEnabled());
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<{ categories: CategoryRules[] }>(
        sandbox,
        `${ROOT}/category-rules`,
        ({ categories }) => {
          for (const one of categories) one.refurbished_allowed = true;
        },
      ),
    send: () => settle(() => void fireEvent.press(refurbished())),
    says: /^This has changed meanwhile/,
  });
});

test('a rule of a category that a colleague has changed is not turned further', async () => {
  await open('category-rules');
  await screen.findAllByText('Refurbished: follows parent (allowed if unset)');
  await expectHeld(sandbox, {
    change: () =>
      changeAnswer<{ categories: CategoryRules[] }>(
        sandbox,
        `${ROOT}/category-rules`,
        ({ categories }) => {
          for (const one of categories) one.refurbished_allowed = false;
        },
      ),
    send: () => press('Refurbished: follows parent (allowed if unset)', 0),
    says: /^This has changed meanwhile/,
  });
});

test('a failed read is no empty list', async () => {
  sandbox.answer('GET', `${ROOT}/promotions`, 500, { error: 'Not now.' });
  await open('promotions');
  await see('Could not load the promo codes.');
  expect(screen.queryByText('No promo codes')).toBeNull();
});
