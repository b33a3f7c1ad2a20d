import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { WorkforceProfile } from '../api/workforceProfile';
import { installSandbox } from '../testing/installSandbox';
import { renderDesk } from '../testing/renderDesk';
import { canUsePartnerModule, useWorkerModules } from './workspaceAccess';

const sandbox = installSandbox();
const Modules = () => <Text>{[...useWorkerModules()].join() || 'none'}</Text>;

test('a profile that can no longer be read grants nothing', async () => {
  const { queries } = await renderDesk(<Modules />, sandbox.signInAs('fulfilment-officer'));
  await screen.findByText('ORDERS,DISPATCH,DISPUTES,CHAT');
  sandbox.answer('GET', '/operations/workforce/me', 500, { error: 'No.' });
  await act(() => queries.refetchQueries());
  await screen.findByText('none');
});

const WORKER: WorkforceProfile = {
  operatorId: 'amina',
  status: 'ACTIVE',
  scope: { level: 'CITY' },
  modules: ['PUDO_PARTNERS'],
};
test.each<[string, Partial<WorkforceProfile>, boolean]>([
  ['a worker with the module', {}, true],
  ['a worker without a work area', { scope: null }, false],
  ['an administrator without a work area', { scope: null, modules: [], admin: true }, true],
  ['a suspended administrator', { admin: true, status: 'SUSPENDED' }, false],
  ['a worker with another module', { modules: ['DISPATCH'] }, false],
])('%s', (_who, changes, may) => {
  expect(canUsePartnerModule({ ...WORKER, ...changes }, 'PUDO_PARTNERS')).toBe(may);
  expect(canUsePartnerModule(undefined, 'PUDO_PARTNERS')).toBe(false);
});
