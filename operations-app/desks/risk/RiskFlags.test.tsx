import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { choose, enter, gone, nth, press, see, settle } from '../../testing/steps';
import { RiskFlags } from './RiskFlags';

const sandbox = installSandbox();
const DELAYS = '/operations/merchant-delays';
const HANDOFFS = '/operations/handoff-exceptions';
const SCANS = '/operations/waybill-scans';

const open = () =>
  renderDesk(<RiskFlags />, sandbox.signInAs('risk-officer'), { route: 'RiskFlags' });
const write = (testID: string, text: string) =>
  fireEvent.changeText(screen.getByTestId(testID), text);
/** The last one of a card: a chooser above it may read the same. */
const buttonOn = (testID: string, name: string) =>
  nth(within(screen.getByTestId(testID)).getAllByRole('button', { name }), -1);
const pressOn = (testID: string, name: string) =>
  settle(() => {
    fireEvent.press(buttonOn(testID, name));
  });

test('pickups that are late at one merchant are decided together', async () => {
  await open();
  await see('Same delay at Kololo Pork Joint? Resolve several together');
  const card = 'merchant-delay-bulk-merchant-4';
  fireEvent.press(screen.getByTestId('bulk-pick-delay-1042'));
  await see('Select at least two orders.');
  fireEvent.press(screen.getByTestId('bulk-pick-delay-1002'));
  write('why-bulk-merchant-4', 'The oven is broken');
  // A selection of one takes the form away, not what stands in it.
  fireEvent.press(screen.getByTestId('bulk-pick-delay-1002'));
  fireEvent.press(screen.getByTestId('bulk-pick-delay-1002'));
  write('extend-bulk-merchant-4', '30');
  const failed = ['delay-1042', 'delay-1002'].map((flag_id) => ({ flag_id, ok: false }));
  sandbox.answerOnce('POST', `${DELAYS}/bulk-resolve`, 200, { results: failed });
  await pressOn(card, 'Extend the pickup deadline for 2 orders');
  await see(/^Resolved 0 of 2\./);
  // Nothing was resolved: all of it is there for another try.
  await pressOn(card, 'Extend the pickup deadline for 2 orders');
  await see('Resolved 2 orders, each recorded separately.');
  await waitFor(() => expect(screen.queryByTestId(card)).not.toBeOnTheScreen());
  expect(sandbox.sentTo('POST', `${DELAYS}/bulk-resolve`).slice(1)).toEqual([
    {
      outcome: 'EXTEND_DEADLINE',
      reason: 'The oven is broken',
      extend_minutes: 30,
      flag_ids: ['delay-1042', 'delay-1002'],
    },
  ]);
});

test('a field that no longer shows holds no decision up', async () => {
  await open();
  const card = 'merchant-delay-delay-1002';
  const outcome = 'Release delivery partner (no penalty) and re-dispatch';
  await screen.findByTestId(card);
  write('why-delay-1002', 'The oven is broken');
  write('extend-delay-1002', 'soon');
  expect(buttonOn(card, 'Extend the pickup deadline')).toBeDisabled();
  fireEvent.press(within(screen.getByTestId(card)).getByLabelText('Outcome'));
  fireEvent.press(await screen.findByRole('menuitem', { name: outcome }));
  await waitFor(() => expect(buttonOn(card, outcome)).toBeEnabled());
});

test('a pickup that waits no longer can only be closed; what is typed outlives a failed reading', async () => {
  const { queries } = await open();
  await see('Needs closing');
  write('why-delay-1001', 'Accepted by now');
  const reading = `${DELAYS}?status=OPEN`;
  sandbox.answer('GET', reading, 503, { error: 'No.' });
  await act(() => queries.refetchQueries({ queryKey: ['merchant-delays'] }));
  await see("Couldn't load the merchant delays");
  expect(screen.getByTestId('why-delay-1001')).toHaveDisplayValue('Accepted by now');
  const close = () => press('Close (pickup no longer waiting)', -1);
  // Nobody decides on what can't be read.
  await close();
  await see(/^Could not check whether this has changed/);
  expect(sandbox.writes()).toEqual([]);
  sandbox.answer('GET', reading, 200, queries.getQueryData(['merchant-delays', 'OPEN']));
  await close();
  expect(sandbox.sentTo('POST', `${DELAYS}/delay-1001/resolve`)).toEqual([
    { outcome: 'CLOSE', reason: 'Accepted by now' },
  ]);
});

test('a handover without a PIN needs to know who took it', async () => {
  await open();
  await see('Customer lost their delivery PIN');
  expect(sandbox.sentTo('GET', `${HANDOFFS}?status=OPEN`)).toHaveLength(1);
  const approve = () => screen.getByRole('button', { name: 'Identity checked: hand over' });
  write('reason-handoff-2', 'New phone');
  write('identity-handoff-2', ' 123456789 ');
  expect(approve()).toBeDisabled();
  await see('At least 10 characters.');
  expect(screen.getAllByRole('button', { name: 'Reject', disabled: false })).toHaveLength(1);
  write('identity-handoff-2', 'Showed the order on her new phone');
  fireEvent.press(approve());
  await gone('Customer lost their delivery PIN');
  expect(sandbox.sentTo('POST', `${HANDOFFS}/handoff-2/resolve`)).toEqual([
    {
      decision: 'APPROVE',
      reason: 'New phone',
      identityChecks: 'Showed the order on her new phone',
    },
  ]);
});

test('a parcel in other hands than recorded is a warning', async () => {
  await open();
  await screen.findByTestId('waybill-code');
  write('waybill-code', ' group-1003-1 ');
  write('waybill-to', ' rider-3 ');
  await choose('Seen with', 'Delivery Partner');
  // A scanner ends with Enter, and the next parcel follows.
  await enter('Waybill (scan or type)');
  await see(
    /^Waybill group-1003-1 \(order order-00001003\) at .*: seen with RIDER rider-3, but recorded with RIDER rider-1\. /,
  );
  expect(screen.getByTestId('waybill-code')).toHaveDisplayValue('');
  expect(screen.getByTestId('waybill-to')).toHaveDisplayValue(' rider-3 ');
});

test('codes that are scanned faster than the service answers go out one by one', async () => {
  await open();
  await screen.findByTestId('waybill-code');
  write('waybill-to', 'rider-3');
  const codes = ['group-1003-1', 'group-1004-1', 'torn-label'];
  // However slow the machine is, nobody has had time to read.
  const clock = jest.spyOn(performance, 'now').mockReturnValue(performance.now());
  for (const code of codes) {
    const field = screen.getByTestId('waybill-code');
    // The scanner adds to what stands there.
    fireEvent.changeText(field, field.props.value + code);
    fireEvent(field, 'submitEditing');
  }
  await see('No parcel has this waybill.');
  // So it stands beside the work.
  await see(/^Waybill group-1003-1 .* but recorded with/);
  await see(/^Waybill group-1004-1 .* but recorded with/);
  clock.mockRestore();
  expect(sandbox.sentTo('POST', SCANS)).toEqual(
    codes.map((code) => ({ code, toType: 'PUDO', toId: 'rider-3' })),
  );
  expect(screen.getByTestId('waybill-code')).toHaveDisplayValue('torn-label');
});

test('flags are decided at once, and what became of them is told after they have gone', async () => {
  await open();
  await see('Five customer accounts were opened on the same phone within two days.');
  await expectHeld(sandbox, {
    change: () => {
      const first = sandbox.world.riskSignals.find(({ id }) => id === 'flag-4001');
      if (first) first.status = 'REVIEWED';
    },
    send: () => press('Confirm risk', 0),
    says: /^This has changed meanwhile/,
  });
  // Its row has gone with it.
  fireEvent.press(screen.getByText(/^This has changed meanwhile/));
  await gone('Shared device');
  await press('Dismiss', 0);
  await see(/^Dismissed\.$/);
});

test('several flags are decided at the same time', async () => {
  await open();
  await see('Shared device');
  const buttons = screen.getAllByRole('button', { name: 'Dismiss' }).slice(0, 3);
  await settle(() => {
    for (const one of buttons) fireEvent.press(one);
  });
  await waitFor(() => expect(sandbox.writes()).toHaveLength(3));
  await waitFor(() => expect(screen.getAllByText('Dismissed.')).toHaveLength(3));
});

test('a flag that a colleague decides while the last decision is read again stays theirs', async () => {
  await open();
  await see('Shared device');
  const buttons = screen.getAllByRole('button', { name: 'Dismiss' });
  sandbox.switches.set({ slowMs: 200 }, '/operations/risk-flags');
  await settle(() => void fireEvent.press(nth(buttons, 0)));
  await see('Dismissed.');
  const theirs = sandbox.world.riskSignals.find(({ status }) => status === 'OPEN');
  if (theirs) theirs.status = 'CONFIRMED';
  await settle(() => void fireEvent.press(nth(buttons, 1)));
  await see(/^This has changed meanwhile.* It is no longer here\.$/);
  expect(sandbox.writes()).toHaveLength(1);
});

test('a scan brings new flags', async () => {
  await open();
  await see('Shared device');
  const flags = () => screen.getAllByRole('button', { name: 'Dismiss' }).length;
  const before = flags();
  await press('Run risk scan now');
  await waitFor(() => expect(flags()).toBe(before + 1));
  sandbox.answer('GET', '/operations/risk-flags?status=CONFIRMED', 200, []);
  fireEvent.press(screen.getByRole('tab', { name: 'Confirmed' }));
  await see('No confirmed risk flags.');
});
