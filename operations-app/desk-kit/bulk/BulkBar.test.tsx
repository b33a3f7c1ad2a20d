import { type QueryClient, queryOptions, useQuery } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Modal, Text } from 'react-native';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { press, see } from '../../testing/steps';
import { asSeen } from '../write/asSeen';
import { BulkBar, type BulkDecisionAction } from './BulkBar';
import { SelectBox } from './SelectBox';
import { useSelection } from './useSelection';

const sandbox = installSandbox();
const BULK = '/operations/bulk/address-reviews';
const decision = (label: string, code: string): BulkDecisionAction => ({
  key: code,
  label,
  serverAction: 'DECIDE',
  inputKey: 'reason',
  extra: { decision: code, reason: 'never this' },
});
const PHOTOS = decision('Ask for new photos', 'MORE_INFORMATION');
const REJECT = decision('Reject', 'REJECT');
const RECORDS = Array.from({ length: 51 }, (_, index) => `check-${1000 + index}`);
/** What colleagues have decided meanwhile. */
let decided: string[] = [];
const reload = jest.fn();
let queries: QueryClient;

const listed = queryOptions({
  queryKey: ['address-reviews'],
  queryFn: async () => RECORDS.filter((id) => !decided.includes(id)),
});

function Desk() {
  const { data = [] } = useQuery(listed);
  const selection = useSelection();
  const [isLeft, setLeft] = useState(false);
  if (isLeft) return null;
  return (
    <>
      <Text role="button" onPress={() => setLeft(true)}>
        Leave
      </Text>
      {RECORDS.map((id) => (
        <SelectBox
          key={id}
          label={id}
          checked={selection.has(id)}
          onToggle={() => selection.toggle(id)}
        />
      ))}
      <BulkBar
        queue="address-reviews"
        among={data}
        selection={selection}
        actions={[PHOTOS, REJECT]}
        restsOn={asSeen(listed, (all, ids) => all.filter((id) => ids.includes(id)))}
        onDone={reload}
      />
    </>
  );
}

const tick = (...ids: string[]) => {
  for (const id of ids) fireEvent.press(screen.getByRole('checkbox', { name: `Select ${id}` }));
};
const giveReason = (text: string) =>
  fireEvent.changeText(
    screen.getByLabelText('Reason (each record gets it, at least 5 characters)'),
    text,
  );

beforeEach(async () => {
  reload.mockClear();
  decided = [];
  ({ queries } = await renderDesk(<Desk />, sandbox.signInAs('pudo-officer')));
});

test('one decision goes to every selected record, and the rest of them is told', async () => {
  // It has its place before anything is ticked: the records below must not move.
  await see('0 selected (at most 50)');
  expect(screen.getByRole('button', { name: 'Review and apply' })).toBeDisabled();
  tick('check-1003', 'check-1001', 'check-1002', 'check-1001');
  await press('Review and apply');
  giveReason('four  ');
  expect(screen.getByRole('button', { name: 'Apply to each' })).toBeDisabled();
  fireEvent.press(screen.getByRole('button', { name: 'Decision for all selected' }));
  fireEvent.press(screen.getByText('Reject'));
  giveReason(' Blurred ');
  expect(screen.getByText('Reject: 2 records?')).toBeOnTheScreen();
  await press('Apply to each');
  await screen.findByText('2 of 2 done.');
  expect(sandbox.sentTo('POST', BULK)).toEqual([
    {
      ids: ['check-1003', 'check-1002'],
      action: 'DECIDE',
      input: { decision: 'REJECT', reason: 'Blurred' },
      confirm: true,
    },
  ]);
  expect(reload).toHaveBeenCalledTimes(1);
  await see('0 selected (at most 50)');

  tick('check-1002');
  await press('Review and apply');
  giveReason('Once more');
  expect(screen.getByText('Reject: 1 record?')).toBeOnTheScreen();
  await press('Apply to each');
  await screen.findByText('0 of 1 done, 1 not done (see below).');
  expect(screen.getByText('ECK-1002: This was decided already.')).toBeOnTheScreen();
  await press('Dismiss');
  expect(screen.queryByText(/done/)).toBeNull();
  // For another decision on it.
  expect(screen.getByText('1 selected (at most 50)')).toBeOnTheScreen();
  await press('Review and apply');
  expect(screen.getByDisplayValue('Once more')).toBeOnTheScreen();
});

test.each([
  [['check-1001'], '1 of 2 done, 1 not done (see below).'],
  [['check-1001', 'check-1002'], '0 of 2 done, 2 not done (see below).'],
])('what a colleague has decided meanwhile (%j) is left out and told', async (by, told) => {
  tick('check-1001', 'check-1002');
  await press('Review and apply');
  giveReason('Blurred');
  decided = by;
  // The host's list is read now and then, also behind the dialog.
  await act(() => queries.refetchQueries());
  await press('Apply to each');
  await see(told);
  expect(screen.getAllByText(/: Somebody else has changed or decided this/)).toHaveLength(
    by.length,
  );
  const rest = ['check-1001', 'check-1002'].filter((id) => !by.includes(id));
  expect(sandbox.sentTo('POST', BULK)).toMatchObject(rest.length ? [{ ids: rest }] : []);
});

test('who leaves before the answer is told which records were not done', async () => {
  sandbox.answer('POST', BULK, 200, {
    requested: 2,
    succeeded: 1,
    failed: 1,
    results: [{ id: 'check-1002', ok: false, error: 'This was decided already.' }],
  });
  tick('check-1001', 'check-1002');
  await press('Review and apply');
  giveReason('Blurred');
  const letThrough = sandbox.holdAnswer();
  await press('Apply to each');
  // A phone's back button doesn't take the dialog away meanwhile.
  act(() => screen.UNSAFE_getByType(Modal).props.onRequestClose());
  expect(screen.getByText('Saving…')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Leave'));
  await letThrough();
  expect(screen.getByTestId('floating-messages')).toHaveTextContent(
    /1 of 2 done, 1 not done \(see below\)\.\s*ECK-1002: This was decided already\./,
  );
});

test('the selection ends at fifty', () => {
  tick(...RECORDS);
  expect(screen.getByText('50 selected (at most 50)')).toBeOnTheScreen();
  expect(screen.getByRole('checkbox', { name: 'Select check-1050' })).not.toBeChecked();
  expect(screen.getByRole('checkbox', { name: 'Select check-1000' })).toBeChecked();
});

test.each([
  [409, 0],
  [502, 1],
] as const)('after a failure (%d) everything stays for another try', async (status, reloads) => {
  sandbox.answer('POST', BULK, status, { error: 'Not now.' });
  tick('check-1001');
  await press('Review and apply');
  giveReason('Blurred');
  await press('Apply to each');
  await screen.findByText(/^Not now\./);
  await waitFor(() => expect(screen.queryByText('Apply to each')).toBeNull());
  expect(screen.getByText('1 selected (at most 50)')).toBeOnTheScreen();
  expect(reload).toHaveBeenCalledTimes(reloads);
  await press('Review and apply');
  expect(screen.getByDisplayValue('Blurred')).toBeOnTheScreen();
  await press('Cancel');
  await press('Review and apply');
  expect(screen.getByDisplayValue('Blurred')).toBeOnTheScreen();
});

test.each([
  [null, /^Could not read the answer\. It may have gone through/],
  [{ requested: 1, succeeded: 1, failed: 0, results: null }, '1 of 1 done.'],
])(
  'what the service has taken is no failure, whatever its answer lacks: %j',
  async (answer, told) => {
    sandbox.answer('POST', BULK, 200, answer);
    tick('check-1001');
    await press('Review and apply');
    giveReason('Blurred');
    await press('Apply to each');
    await see(told);
    expect(reload).toHaveBeenCalledTimes(1);
  },
);
