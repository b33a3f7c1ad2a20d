import { fireEvent, screen } from '@testing-library/react-native';
import type { MyWorkItem } from '../../api/myWork';
import type { WorkforceProfile } from '../../api/workforceProfile';
import type { RouteName } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { WorkspaceHome } from './WorkspaceHome';

const sandbox = installSandbox();

/** Opens a home as a worker of Kampala with this profile. */
function open(route: RouteName, changes: Partial<WorkforceProfile>) {
  const session = sandbox.signInAs('support-officer');
  sandbox.answer('GET', '/operations/workforce/me', 200, {
    operatorId: session.operatorId,
    status: 'ACTIVE',
    title: 'SUPPORT_OFFICER',
    scope: { level: 'CITY', cityName: 'Kampala' },
    modules: ['SUPPORT'],
    ...changes,
  });
  return renderDesk(<WorkspaceHome />, session, { route });
}

const LATE: MyWorkItem = {
  desk: 'SUPPORT',
  id: 'case-1',
  due_at: '2020-01-01T10:00:00Z',
  link: { screen: 'SupportCaseDetail', params: { caseId: 'case-1' } },
};

test.each([
  ['a late task', { items: [LATE] }, 'Late — do this now'],
  [
    'a task, when the service tells no time',
    { items: [LATE], generated_at: null },
    'Open this task',
  ],
  [
    'tasks of closed desks',
    { items: [{ ...LATE, desk: 'RISK' }] },
    'Open My work to check your tasks',
  ],
  ['part of the tasks, none here', { items: [], partial: true }, 'Check your other work areas'],
  ['no tasks', { items: [] }, 'No assigned tasks in this list'],
])('%s', async (_what, work, said) => {
  sandbox.answer('GET', '/operations/my-work', 200, { generated_at: LATE.due_at, ...work });
  const home = await open('Home', {});
  await screen.findByText(said);
  expect(screen.getByText('Support Officer · Kampala')).toBeOnTheScreen();
  if (screen.queryByText('Help a customer')) {
    fireEvent.press(screen.getByText('Help a customer'));
    expect(home.opened()).toEqual({ name: 'SupportCaseDetail', params: { caseId: 'case-1' } });
  }
});

test.each([{ status: 'SUSPENDED' }, { operatorId: 'somebody else' }])(
  'a profile with %j opens nothing',
  async (changes) => {
    await open('Home', changes as Partial<WorkforceProfile>);
    await screen.findByText('Your access is not available. Ask your manager for help.');
    expect(screen.queryByText('All workspaces')).toBeNull();
  },
);

test('without a connection the access counts as not loaded, until it can be read', async () => {
  sandbox.switches.set({ gone: true });
  await open('Home', {});
  await screen.findByText('Could not load your access');
  sandbox.switches.clear();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await screen.findByText('All workspaces');
});

test('the Trade home offers a specialist desk once', async () => {
  await open('TradeHome', { modules: ['C2C', 'ORDERS'] });
  await screen.findByText('Order Desk');
  expect(screen.getByText('Personal sales')).toBeOnTheScreen();
  expect(screen.queryByText('Personal sales (C2C)')).toBeNull();
});

test.each<[string, RouteName, Partial<WorkforceProfile>, boolean]>([
  ['no desk', 'MoneyHome', {}, false],
  [
    'specialist work only',
    'TradeHome',
    { modules: ['POLICIES'], screens: { Wholesale: false } },
    true,
  ],
])('a workspace with %s', async (_what, route, changes, work) => {
  await open(route, changes);
  await screen.findByText(work ? 'Check Build catalogue' : 'You have no work here');
  expect(screen.queryByText('You have no work here') === null).toBe(work);
});
