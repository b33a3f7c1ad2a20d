import { screen } from '@testing-library/react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see } from '../../testing/steps';
import { Leads } from './Leads';

const sandbox = installSandbox();

test('a number shows once it was asked for, and a failed list leaves the other', async () => {
  sandbox.answer('GET', '/operations/launch-interest', 500, { error: 'Not now.' });
  sandbox.answer('GET', '/operations/leads', 200, [
    {
      lead_id: 'lead-3101',
      kind: 'SOMETHING_NEW',
      name: 'Susan Nabukeera',
      detail: 'Tailoring',
      phone_masked: '+25677••••11',
      created_at: '2026-01-05T09:00:00Z',
    },
  ]);
  await renderDesk(<Leads />, sandbox.signInAs('merchant-officer'), { route: 'Leads' });
  await see('SOMETHING_NEW');
  await see("Couldn't load the launch list");
  sandbox.answerOnce('POST', '/operations/leads/lead-3101/reveal-phone', 403, {
    error: 'Not in your area.',
  });
  await press('Show phone');
  await see('Not in your area.');
  await press('Show phone');
  await see('+256772300411');
  expect(screen.queryByText('Show phone')).toBeNull();
});
