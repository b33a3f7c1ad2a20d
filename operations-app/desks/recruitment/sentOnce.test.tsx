import { fireEvent, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { choose, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { CustomerAccountPanel } from '../customers/shared/CustomerAccountPanel';
import { Policy0157Tab } from '../safetyTools/shared/Policy0157Tab';
import { Recruitment } from './Recruitment';

const sandbox = installSandbox();
const TRUST = '/operations/marketplace-trust';
const RECRUITMENT = '/operations/recruitment';
const TOMORROW = new Date(Date.now() + 86_400_000).toISOString().slice(0, 10);

const arrange = async () => {
  const interviews = await screen.findByRole('tab', { name: /^Interviews.*\d/ });
  await settle(() => fireEvent.press(interviews));
  await press('Arrange an interview');
  await type('Date and time', TOMORROW);
  await press('Arrange and invite the candidate');
};
const restrict = async () => {
  await type('Name or full phone number', 'stella');
  await press('Find customer');
  await press('Open account of Stella Aber');
  await choose('Why restrict this account?', 'Other reason');
  await press('Restrict account');
  await pressInDialog('Restrict account');
};
const report = async () => {
  await type('Customer ID', 'customer-9');
  await type('Rule code (published CONDUCT rule)', 'ABUSE');
  await type('What happened', 'Shouted at the rider.');
  await press('Record (not a finding)');
};

test.each<[string, string, () => Promise<void>, () => ReactElement, object]>([
  [
    'an interview with its invitation',
    `${RECRUITMENT}/applications/application-6003/interviews`,
    arrange,
    () => <Recruitment />,
    { tab: 'applications', id: 'application-6003' },
  ],
  [
    'the copy of a vacancy',
    `${RECRUITMENT}/vacancies/vacancy-1/duplicate`,
    () => press('Duplicate as a new draft'),
    () => <Recruitment />,
    { tab: 'vacancies', id: 'vacancy-1' },
  ],
  [
    'a restriction',
    `${TRUST}/customers/customer-9/restrictions`,
    restrict,
    () => <CustomerAccountPanel mode="restrictions" />,
    {},
  ],
  [
    'a violation',
    `${TRUST}/customer-violations`,
    report,
    () => <Policy0157Tab tab="customer-violations" />,
    {},
  ],
])('%s whose answer got lost is not sent again untold', async (_, path, send, draw, params) => {
  const open = () => renderDesk(draw(), sandbox.signInAs('ceo'), { route: 'Recruitment', params });
  await open();
  sandbox.loseAnswer();
  await send();
  await see(/It may have gone through/);
  screen.unmount();
  await open();
  await send();
  await see(/^The last one may have gone through, so nothing was sent\./);
  expect(sandbox.sentTo('POST', path)).toHaveLength(1);
});
