import { queryOptions } from '@tanstack/react-query';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { type ReadState, SearchField, TextInput } from '@vemora/ui';
import { useState } from 'react';
import { Text } from 'react-native';
import { get, withQuery } from '../../api/request';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { ListOrRecord } from '../layout/ListOrRecord';
import { useAppNavigation } from '../navigation';
import { DeskRead } from './DeskRead';
import { Pager } from './Pager';
import { useOwnPlace, useQueue } from './useQueue';
import { type OldAnswer, useRead } from './useRead';

const sandbox = installSandbox();
const CASES = '/operations/cases';

interface Page {
  rows: string[];
  total: number;
}

const cases = (filters: { tab: string; term: string }, page: number, oldAnswer?: OldAnswer) =>
  queryOptions({
    queryKey: ['dispute-desk', filters, page],
    queryFn: () => get<Page>(withQuery(CASES, { ...filters, page })),
    meta: { oldAnswer },
  });

function Note() {
  const [text, setText] = useState('');
  return <TextInput label="Note" value={text} onChangeText={setText} />;
}

function Desk({ oldAnswer }: { oldAnswer?: OldAnswer }) {
  const place = useOwnPlace<{ tab: string; q?: string }>({ tab: 'OPEN' });
  const queue = useQueue(place, { pauseMs: 20 });
  const { tab, q = '' } = queue.params;
  const page = useRead(cases({ tab, term: q }, queue.page, oldAnswer));
  return (
    <>
      <Text onPress={() => queue.filter({ tab: 'DONE' })}>Done</Text>
      <Text onPress={() => page.refetch()}>Refresh</Text>
      <SearchField label="Find" value={queue.search.text} onChangeText={queue.search.change} />
      <DeskRead
        of={page}
        refusals={{ 403: 'Cases need the Risk module.' }}
        errorTitle="Couldn't load the cases"
      >
        {({ rows, total }) => (
          <>
            <Text>{rows.join()}</Text>
            <Note />
            <Pager of={queue} total={total} pageSize={20} counted="cases" stepsBack />
          </>
        )}
      </DeskRead>
    </>
  );
}

const answer = (query: string, page: Page) => sandbox.answer('GET', `${CASES}?${query}`, 200, page);

async function open(oldAnswer?: OldAnswer) {
  answer('tab=OPEN&page=1', { rows: ['first'], total: 41 });
  answer('tab=OPEN&page=2', { rows: ['second'], total: 41 });
  answer('tab=OPEN&page=3', { rows: ['third'], total: 41 });
  await renderDesk(<Desk oldAnswer={oldAnswer} />, sandbox.signInAs('risk-officer'));
  await screen.findByText('first');
}

test('a change of the filters goes to the first page', async () => {
  await open();
  expect(screen.getByRole('button', { name: 'Previous' })).toBeDisabled();
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  await screen.findByText('Page 2 of 3 · 41 cases');
  answer('tab=DONE&page=1', { rows: ['done'], total: 0 });
  fireEvent.press(screen.getByText('Done'));
  await screen.findByText('Page 1 of 1 · 0 cases');
  expect(screen.getByRole('button', { name: 'Next' })).toBeDisabled();
});

test('a page that is no more steps back to the last one', async () => {
  await open();
  fireEvent.press(screen.getByRole('button', { name: 'Next' }));
  fireEvent.press(await screen.findByRole('button', { name: 'Next' }));
  await screen.findByText('third');
  answer('tab=OPEN&page=3', { rows: [], total: 40 });
  answer('tab=OPEN&page=2', { rows: ['now the last'], total: 40 });
  fireEvent.press(screen.getByText('Refresh'));
  await screen.findByText('now the last');
  expect(screen.getByText('Page 2 of 2 · 40 cases')).toBeOnTheScreen();
});

test('a search waits for a pause and for its second letter', async () => {
  await open();
  answer('tab=OPEN&term=ab&page=1', { rows: ['found'], total: 1 });
  const field = screen.getByLabelText('Find');
  for (const typed of ['a', 'ab', ' ab ']) fireEvent.changeText(field, typed);
  await screen.findByText('found');
  fireEvent.changeText(field, ' a ');
  await screen.findByText('first');
  expect(sandbox.sentTo('GET', `${CASES}?tab=OPEN&term=a&page=1`)).toEqual([]);
});

const STALE = "Couldn't refresh — showing saved information";
const NOT_LOADED = "Couldn't load the cases";
const REFUSED = 'Cases need the Risk module.';
test.each<[OldAnswer, 403 | 404 | 500, string, boolean]>([
  ['stays', 500, STALE, true],
  ['stays', 403, STALE, true],
  ['goes when failed', 500, NOT_LOADED, false],
  ['goes when failed', 403, REFUSED, false],
  ['goes when refused', 500, STALE, true],
  ['goes when refused', 404, NOT_LOADED, false],
])('an answer that "%s", after %d: %s', async (oldAnswer, status, said, stays) => {
  await open(oldAnswer);
  fireEvent.changeText(screen.getByLabelText('Note'), 'Call her back');
  sandbox.answer('GET', `${CASES}?tab=OPEN&page=1`, status, { error: 'No.' });
  fireEvent.press(screen.getByText('Refresh'));
  await screen.findByText(said);
  await waitFor(() => expect(Boolean(screen.queryByText('first'))).toBe(stays));

  answer('tab=OPEN&page=1', { rows: ['first again'], total: 41 });
  fireEvent.press(screen.getByText('Refresh'));
  await screen.findByText('first again');
  expect(screen.getByLabelText('Note')).toHaveDisplayValue('Call her back');
});

test.each([
  ['goes when read again', { isFetching: true }, 'Loading'],
  ['goes when offline', { fetchStatus: 'paused' }, NOT_LOADED],
] as const)('an answer that "%s" is out of sight meanwhile', (oldAnswer, again, said) => {
  const settled = {
    data: 'old rows',
    isPending: false,
    isError: false,
    error: null,
    isFetching: false,
    refetch: () => {},
  };
  const rows = (of: ReadState<string>) => (
    <DeskRead of={{ ...of, oldAnswer }} errorTitle={NOT_LOADED}>
      {(data) => (
        <>
          <Text>{data}</Text>
          <Note />
        </>
      )}
    </DeskRead>
  );
  const { rerender } = render(rows(settled));
  fireEvent.changeText(screen.getByLabelText('Note'), 'Call her back');
  rerender(rows({ ...settled, ...again }));
  expect(screen.queryByText('old rows')).toBeNull();
  expect(screen.queryByText(said) ?? screen.getByLabelText(said)).toBeOnTheScreen();
  rerender(rows({ ...settled, data: 'new rows' }));
  expect(screen.getByText('new rows')).toBeOnTheScreen();
  expect(screen.getByLabelText('Note')).toHaveDisplayValue('Call her back');
});

test('a first read that waits for a connection goes on when "Try again" finds one', async () => {
  answer('tab=OPEN&page=1', { rows: ['first'], total: 1 });
  sandbox.switches.set({ gone: true });
  await renderDesk(<Desk />, sandbox.signInAs('risk-officer'));
  await screen.findByText(NOT_LOADED);
  sandbox.switches.clear();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await screen.findByText('first');
});

function ListWithCase() {
  const [opened, setOpened] = useState<string>();
  return (
    <>
      <Text onPress={() => setOpened('a case')}>Open</Text>
      <ListOrRecord opened={opened} list={<Desk />}>
        <Text onPress={() => setOpened(undefined)}>Back</Text>
      </ListOrRecord>
    </>
  );
}

test('who comes back from a record finds in the list what has changed meanwhile', async () => {
  answer('tab=OPEN&page=1', { rows: ['waits'], total: 1 });
  await renderDesk(<ListWithCase />, sandbox.signInAs('risk-officer'));
  await screen.findByText('waits');
  fireEvent.press(screen.getByText('Open'));
  answer('tab=OPEN&page=1', { rows: ['decided by a colleague'], total: 1 });
  fireEvent.press(await screen.findByText('Back'));
  await screen.findByText('decided by a colleague');
});

function DeskWithWayOut() {
  const { linkOnTop } = useAppNavigation();
  return (
    <>
      <Desk />
      <Text onPress={linkOnTop('Help').onPress}>Help</Text>
    </>
  );
}

test('who comes back from another screen finds what has changed meanwhile', async () => {
  answer('tab=OPEN&page=1', { rows: ['waits'], total: 1 });
  const { goBack } = await renderDesk(<DeskWithWayOut />, sandbox.signInAs('risk-officer'));
  await screen.findByText('waits');
  fireEvent.press(screen.getByText('Help'));
  answer('tab=OPEN&page=1', { rows: ['decided by a colleague'], total: 1 });
  await goBack();
  await screen.findByText('decided by a colleague');
});
