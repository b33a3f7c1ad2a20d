import { queryOptions } from '@tanstack/react-query';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Button } from '@vemora/ui';
import { type ComponentProps, useState } from 'react';
import type { PersonId } from '../../../sandbox/src/data/people';
import {
  confirmRiderOverride,
  getRiderOverride,
  rejectRiderOverride,
} from '../../api/dispatch/riderAssignment';
import type { SecondConfirmationRequest } from '../../api/secondConfirmation';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { buttonInDialog } from '../../testing/steps';
import { SecondConfirmation } from './SecondConfirmation';
import { useSecondConfirmation } from './useSecondConfirmation';

const sandbox = installSandbox();
const ME = '/operations/workforce/me';
const CHECKING = 'Checking your access, or this decision belongs to another worker.';
const REFRESH = 'Refresh this request and check your access before making a decision.';

const REQUEST: SecondConfirmationRequest = {
  approval_id: 'a-1',
  kind: 'RISK_VIOLATION',
  status: 'PENDING',
  initiated_by: 'amina',
  initiated_at: '2025-03-03T10:15:00Z',
  reason: 'Three fake orders',
  details: { open_cases: 2 },
};

type PanelProps = ComponentProps<typeof SecondConfirmation>;
let change: (props: Partial<PanelProps>) => void;
const onConfirm = jest.fn();
const onReject = jest.fn();

function Desk(start: Partial<PanelProps>) {
  const [props, setProps] = useState(start);
  change = (changes) => act(() => setProps((current) => ({ ...current, ...changes })));
  return (
    <SecondConfirmation
      pending={REQUEST}
      what="Policy violation proposed"
      effect="The case is recorded."
      confirmLabel="Confirm violation"
      onConfirm={onConfirm}
      onReject={onReject}
      {...props}
    />
  );
}

const open = (props: Partial<PanelProps> = {}) =>
  renderDesk(<Desk {...props} />, sandbox.signInAs('risk-officer'));
const button = (name: string) => screen.findByRole('button', { name });
const press = async (name: string) =>
  fireEvent.press(await screen.findByRole('button', { name, disabled: false }));
/** The last of the name: the dialog's own, where the panel has one too. */
const pressInDialog = (name: string) => fireEvent.press(buttonInDialog(name));

beforeEach(() => jest.clearAllMocks());

test('a second worker reads the steps and confirms the request they saw', async () => {
  sandbox.switches.set({ slowMs: 100 }, ME);
  await open();
  expect(screen.getByText(CHECKING)).toBeOnTheScreen();
  await press('Confirm violation');
  expect(screen.getByText('open cases: 2')).toBeOnTheScreen();
  expect(screen.getByText(/^Step 1, requested by amina on 3 Mar 2025/)).toBeOnTheScreen();
  expect(screen.getByText('Confirm violation?')).toBeOnTheScreen();
  pressInDialog('Confirm violation');
  expect(onConfirm).toHaveBeenCalledWith('a-1');
  expect(screen.queryByText('Confirm violation?')).toBeNull();
});

test('a rejection needs a reason, which belongs to its request', async () => {
  await open();
  await press('Reject request');
  const why = 'Why? (at least 5 characters)';
  fireEvent.changeText(screen.getByLabelText(why), 'four   ');
  expect(await button('Review decision')).toBeDisabled();
  fireEvent.changeText(screen.getByLabelText(why), ' No proof ');
  await press('Review decision');
  expect(screen.getByText('Reject this request?')).toBeOnTheScreen();
  pressInDialog('Cancel');

  change({ pending: { ...REQUEST, approval_id: 'a-2' } });
  await button('Reject request');
  expect(screen.queryByLabelText(why)).toBeNull();
  change({ pending: REQUEST });
  await press('Review decision');
  pressInDialog('Reject request');
  expect(onReject).toHaveBeenCalledWith('No proof', 'a-1');
  // It may fail, and the request is read again all the time.
  change({ fresh: false, reading: true });
  expect(screen.getByLabelText(why)).toHaveDisplayValue(' No proof ');
  expect(await button('Review decision')).toBeDisabled();
  expect(screen.queryByText(REFRESH)).toBeNull();
});

test('Enter in the reason of a rejection reviews it, and sends nothing', async () => {
  await open();
  await press('Reject request');
  const why = screen.getByLabelText(/^Why/);
  fireEvent.changeText(why, 'four');
  fireEvent(why, 'submitEditing');
  expect(screen.queryByText('Reject this request?')).toBeNull();
  fireEvent.changeText(why, 'No proof');
  fireEvent(why, 'submitEditing');
  expect(screen.getByText('Reject this request?')).toBeOnTheScreen();
  expect(onReject).not.toHaveBeenCalled();
});

test('whoever asked can only withdraw', async () => {
  const { operatorId } = sandbox.signInAs('risk-officer');
  await open({ pending: { ...REQUEST, initiated_by: operatorId }, countryOnly: true });
  await press('Withdraw request');
  expect(screen.getByText(/^You started this request/)).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: 'Confirm violation' })).toBeNull();
  fireEvent.changeText(screen.getByLabelText(/^Why/), 'My mistake');
  await press('Review decision');
  expect(screen.getByText('Withdraw this request?')).toBeOnTheScreen();
  pressInDialog('Withdraw request');
  expect(onReject).toHaveBeenCalledWith('My mistake', 'a-1');
});

test.each([
  ['replaced', { ...REQUEST, approval_id: 'a-2' }],
  ['decided', { ...REQUEST, status: 'REJECTED' as const }],
])('a request that was %s meanwhile closes its dialog', async (_how, pending) => {
  await open();
  await press('Confirm violation');
  change({ pending });
  await waitFor(() => expect(screen.queryByText('Confirm violation?')).toBeNull());
  expect(onConfirm).not.toHaveBeenCalled();
});

test('while the record is read again nobody can decide, but an open dialog stays', async () => {
  await open();
  await press('Confirm violation');
  change({ fresh: false });
  expect(screen.getByText(REFRESH)).toBeOnTheScreen();
  expect(screen.getByText('Confirm violation?')).toBeOnTheScreen();
  expect(screen.getAllByRole('button', { name: 'Confirm violation' })).toHaveLength(1);
  pressInDialog('Confirm violation');
  expect(onConfirm).not.toHaveBeenCalled();
  change({ fresh: true });
  pressInDialog('Confirm violation');
  expect(onConfirm).toHaveBeenCalledTimes(1);
});

test('access that could not be checked gives no buttons, until it is checked again', async () => {
  sandbox.answer('GET', ME, 500, { error: 'No.' });
  await open();
  await screen.findByText(REFRESH);
  expect(screen.queryByRole('button', { name: 'Confirm violation' })).toBeNull();
  sandbox.answer('GET', ME, 200, sandbox.world.people['risk-officer'].profile);
  await press('Check access again');
  await button('Confirm violation');
});

test('decided requests are listed; without any there is nothing to show', async () => {
  const history = [REQUEST, { ...REQUEST, status: 'CANCELLED' as const, decision_note: 'Mistake' }];
  await open({ pending: null, history });
  expect(screen.getByText(/^Withdrawn · requested by amina .* · Mistake$/)).toBeOnTheScreen();
  expect(screen.queryByText(/^Waiting for/)).toBeNull();
  change({ history: [REQUEST] });
  expect(screen.queryByTestId('second-confirmation')).toBeNull();
  expect(sandbox.sentTo('GET', ME)).toEqual([]);
});

const override = queryOptions({
  queryKey: ['dispatch-override'],
  queryFn: () => getRiderOverride('group-1043-1'),
});

function Override() {
  const request = useSecondConfirmation({
    read: override,
    trail: (trail) => trail,
    confirm: (approvalId) => confirmRiderOverride('group-1043-1', approvalId),
    reject: (note, approvalId) => rejectRiderOverride('group-1043-1', note, approvalId),
    confirmed: 'Decided.',
    rejected: 'Decided.',
    refresh: ['dispatch-override'],
  });
  return (
    <SecondConfirmation
      {...request}
      what="Assignment against a warning"
      effect="The delivery partner is assigned."
      confirmLabel="Confirm override"
    />
  );
}

test.each<[PersonId, string[], RegExp]>([
  ['fulfilment-officer', ['Confirm override', 'Confirm override'], /^Confirmed and done/],
  ['city-manager', ['Withdraw request', 'Review decision', 'Withdraw request'], /^Withdrawn/],
])('%s decides an override, and the trail tells of it', async (person, buttons, decided) => {
  await renderDesk(<Override />, sandbox.signInAs(person));
  const [first = '', ...further] = buttons;
  await press(first);
  const why = screen.queryByLabelText(/^Why/);
  if (why) fireEvent.changeText(why, 'Somebody is nearer');
  further.forEach(pressInDialog);
  await screen.findByText('Decided.');
  await screen.findByText(decided);
  expect(screen.queryByText('Assignment against a warning')).toBeNull();
});

function Later() {
  const [isOpen, setOpen] = useState(false);
  return isOpen ? <Override /> : <Button onPress={() => setOpen(true)}>Open</Button>;
}

test('an old request is read again before anybody decides on it', async () => {
  const { queries } = await renderDesk(<Later />, sandbox.signInAs('fulfilment-officer'));
  queries.setQueryData(override.queryKey, { pending: REQUEST, history: [] }, { updatedAt: 1 });
  await press('Open');
  await screen.findByText(/Three fake orders/);
  await waitFor(() => expect(screen.queryByText(/Three fake orders/)).toBeNull());
  await button('Confirm override');
});

test('a refused decision is told in the request', async () => {
  const address = '/operations/fulfillment-groups/group-1043-1/confirm-override';
  sandbox.answer('POST', address, 409, { error: 'Too late.' });
  await renderDesk(<Override />, sandbox.signInAs('fulfilment-officer'));
  await press('Confirm override');
  pressInDialog('Confirm override');
  const request = within(await screen.findByTestId('second-confirmation'));
  await request.findByText('Too late.');
});
