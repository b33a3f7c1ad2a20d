import { fireEvent, screen } from '@testing-library/react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { choose, gone, press, see, settle } from '../../testing/steps';
import { Policy } from './Policy';
import { POLICY_RULES } from './policyRules';

const sandbox = installSandbox();

const open = (tab?: string) =>
  renderDesk(<Policy />, sandbox.signInAs('country-ceo'), {
    route: 'Policy',
    params: tab === undefined ? undefined : { tab },
  });

test('an address opens one rule, from which the list is a press away', async () => {
  await open('support-timers');
  await see(/^A timer shows a due time/);
  await press('All business rules');
  await see('Choose a rule or setting');
  for (const { label } of POLICY_RULES) screen.getByText(label);
  await settle(() => {
    fireEvent.press(screen.getByText('Full refund approval'));
  });
  await see(/^One authorised worker approves an ordinary full refund/);
});

test('an address leads into a rule, and another rule begins afresh', async () => {
  const desk = await renderDesk(<Policy />, sandbox.signInAs('country-ceo'), {
    route: 'Policy',
    params: { tab: 'vemora-ads', ads: 'campaigns', show: 'PAUSED' },
  });
  await see('PAUSED');
  await press('All business rules');
  await settle(() => {
    fireEvent.press(screen.getByText('Platform campaigns'));
  });
  expect(desk.opened().params).toEqual({ tab: 'platform-campaigns' });
  await choose('Manage event', 'Back to school · draft');
  await see('Review and publish');
  await desk.goBack();
  await gone('Review and publish');
  await desk.goBack();
  await see('Choose a rule or setting');
});

test('an address that names no rule shows only the way to the list', async () => {
  await open('taxes');
  await press('All business rules');
  await see('Choose a rule or setting');
});

test.each([
  ['commission', 'category id'],
  ['agent', 'tool name'],
  ['delivery-rates', 'Show city (id, optional)'],
  ['delivery-bands', 'Schedule'],
  ['vehicle-capacity', 'Vehicle class'],
  ['measurements', 'City id'],
  ['city-approvals', 'Show'],
  ['automations', 'Category (blank = any)'],
  ['payment-alerts', 'Failed attempts'],
])('"%s" opens its form', async (key, field) => {
  await open(key);
  expect((await screen.findAllByLabelText(field)).length).toBeGreaterThan(0);
});
