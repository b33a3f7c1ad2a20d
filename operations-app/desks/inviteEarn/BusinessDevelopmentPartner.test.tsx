import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see, type } from '../../testing/steps';
import { BusinessDevelopmentPartner } from './BusinessDevelopmentPartner';

const sandbox = installSandbox();

const open = (who: 'admin' | 'growth-officer') =>
  renderDesk(<BusinessDevelopmentPartner />, sandbox.signInAs(who), {
    route: 'BusinessDevelopmentPartner',
  });

test('a worker applies, and staff find the application', async () => {
  await open('admin');
  await see('My invitations and earnings');
  await see('Full name');
  await type('Full name', 'Samuel Lubega');
  await type('Phone number', '+256 772 111 222');
  await press('Apply');
  await see(/^Your application is with Vemora for review\./);
  expect(sandbox.world.referralPartners.partners[0]).toMatchObject({
    fullName: 'Samuel Lubega',
    status: 'PENDING_REVIEW',
  });
});

test('a partner finds the invitation codes and the money that they earned', async () => {
  await open('growth-officer');
  await see('Code: RONALDM1');
  await see('Earned UGX 296,485 · Paid UGX 80,000 · Not yet withdrawn UGX 215,486');
});
