import { act, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import type { WorkforceProfile } from '../api/workforceProfile';
import { installSandbox } from '../testing/installSandbox';
import { renderDesk } from '../testing/renderDesk';
import {
  canUsePartnerModule,
  holdsModule,
  useWorkerModules,
  useWorkspaceAccess,
} from './workspaceAccess';

const sandbox = installSandbox();
const Modules = () => <Text>{[...useWorkerModules()].join() || 'none'}</Text>;

test('a profile that can no longer be read grants nothing', async () => {
  const { queries } = await renderDesk(<Modules />, sandbox.signInAs('fulfilment-officer'));
  await screen.findByText('ORDERS,DISPATCH,DISPUTES,CHAT');
  sandbox.answer('GET', '/operations/workforce/me', 500, { error: 'No.' });
  await act(() => queries.refetchQueries());
  await screen.findByText('none');
});

const State = () => {
  const { state, me } = useWorkspaceAccess();
  return <Text>{`${state}: ${me?.name ?? 'nobody'}`}</Text>;
};
test.each([
  ['somebody else', { operatorId: 'somebody-else', status: 'ACTIVE' }],
  ['a suspended worker', { status: 'SUSPENDED' }],
])('the profile of %s is refused', async (_whose, changes) => {
  const session = sandbox.signInAs('fulfilment-officer');
  sandbox.answer('GET', '/operations/workforce/me', 200, {
    operatorId: session.operatorId,
    name: 'Amina',
    modules: ['ORDERS'],
    ...changes,
  });
  await renderDesk(<State />, session);
  await screen.findByText('refused: nobody');
});

test('a first profile that waits for a connection counts as failed', async () => {
  const session = sandbox.signInAs('fulfilment-officer');
  sandbox.switches.set({ gone: true });
  await renderDesk(<State />, session);
  await screen.findByText('failed: nobody');
  sandbox.switches.clear();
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

test('an administrator without the module holds none', () => {
  expect(holdsModule({ ...WORKER, admin: true }, 'DISPATCH')).toBe(false);
  expect(holdsModule(WORKER, 'DISPATCH', 'PUDO_PARTNERS')).toBe(true);
});
