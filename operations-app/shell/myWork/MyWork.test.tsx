import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { MyWorkItem } from '../../api/myWork';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { MyWork } from './MyWork';

const sandbox = installSandbox();
const MY_WORK = '/operations/my-work';

const open = () => renderDesk(<MyWork />, sandbox.signInAs('support-officer'), { route: 'MyWork' });

const supportCase = (id: string, due_at: string | null = null, linked = id): MyWorkItem => ({
  desk: 'SUPPORT',
  id,
  title: `Case ${id}`,
  due_at,
  link: { screen: 'SupportCaseDetail', params: { caseId: linked } },
});

// Far from the device's clock, which must not matter.
const answered = (items: MyWorkItem[], partial = false) =>
  sandbox.answer('GET', MY_WORK, 200, { items, partial, generated_at: '2020-01-01T10:00:00Z' });

const shownTexts = (pattern: RegExp) =>
  screen.queryAllByText(pattern).map((text) => text.props.children);

test('late tasks come first, by the clock of the service, and each opens its record', async () => {
  answered(
    [
      supportCase('a'),
      supportCase('b', '2020-01-01T10:00:00Z'),
      supportCase('c', '2020-01-01T10:01:00Z'),
      supportCase('d', 'soon'),
      supportCase('e', null, 'another'),
    ],
    true,
  );
  const desk = await open();
  await screen.findByText('Do these now');
  expect(shownTexts(/^Case/)).toEqual([
    'Case b · Late',
    'Case a',
    expect.stringMatching(/^Case c · Due .*2020/),
    'Case d · Due —',
  ]);
  screen.getByText(/^This list is limited/);
  fireEvent.press(screen.getByText('Case b · Late'));
  expect(desk.opened()).toEqual({ name: 'SupportCaseDetail', params: { caseId: 'b' } });
});

test('25 tasks at a time are counted among those that can be opened', async () => {
  const unusable = Array.from({ length: 30 }, (_, index) => supportCase(`x${index}`, null, 'no'));
  const usable = Array.from({ length: 26 }, (_, index) => supportCase(`${index}`));
  answered([...unusable, ...usable]);
  await open();
  fireEvent.press(await screen.findByText('Show more tasks'));
  expect(shownTexts(/^Case/)).toHaveLength(26);
  expect(screen.queryByText('Show more tasks')).toBeNull();
  expect(screen.queryByText('Do these now')).toBeNull();
});

test('an area where decisions wait is not listed again as other work', async () => {
  answered([]);
  await open();
  await screen.findByText('No assigned tasks in this list');
  screen.getByText('Review complaints and partial refunds');
  expect(screen.queryByText('Resolve disputes')).toBeNull();
  screen.getByText('Help requests');
});

test('a refresh that fails takes the tasks away, but not the areas', async () => {
  answered([supportCase('a')]);
  await open();
  await screen.findByText('Case a');
  sandbox.answer('GET', MY_WORK, 500, { error: 'Not now.' });
  fireEvent.press(screen.getByText('Refresh'));
  await screen.findByText('Could not load your work');
  expect(screen.queryByText('Case a')).toBeNull();
  screen.getByText('Other work to check');
});

test('without a connection it says so in place of an error', async () => {
  sandbox.switches.set({ gone: true }, MY_WORK);
  await open();
  await screen.findByText('Connect to the internet to check your work.');
  expect(screen.queryByText('Could not load your work')).toBeNull();
});

test('a worker without a work area is told', async () => {
  await renderDesk(<MyWork />, sandbox.signInAs('no-area'), { route: 'MyWork' });
  await screen.findByText('Your work access is not available.');
  await waitFor(() => expect(sandbox.sentTo('GET', MY_WORK)).toEqual([]));
});
