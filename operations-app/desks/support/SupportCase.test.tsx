import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setOnline } from '@vemora/ui';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import type { PersonId } from '../../../sandbox/src/data/people';
import { expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { SupportCaseDetail } from './SupportCaseDetail';

const sandbox = installSandbox();
const CASE = '/operations/support/cases/case-2003';
const sent = (action: string) => sandbox.sentTo('POST', `${CASE}/${action}`);
const theCase = () => {
  const found = sandbox.world.supportCases.find(({ id }) => id === 'case-2003');
  if (!found) throw new Error('The case is gone.');
  return found;
};

const open = async (person: PersonId = 'support-officer') => {
  const desk = await renderDesk(<SupportCaseDetail />, sandbox.signInAs(person), {
    route: 'SupportCaseDetail',
    params: { caseId: 'case-2003' },
  });
  const readAgain = () => act(() => desk.queries.refetchQueries({ queryKey: ['support-case'] }));
  return { ...desk, readAgain };
};

/** Nothing can be typed while an action runs. */
const idle = (name: string) => screen.findByRole('button', { name, disabled: false });

const openCase = async (person?: PersonId) => {
  const desk = await open(person);
  await see('Support case E-2003');
  return desk;
};

test('a customer is answered, noted, handed over and helped to the end', async () => {
  await openCase('city-manager');
  await type('Reply', ' The right size is on its way. ');
  await press('Send reply');
  await see(/the customer muted support notices\.$/);
  expect(screen.getByLabelText('Reply')).toHaveDisplayValue('');
  await press('Write a private note');
  await type('Private staff note', 'Size 38 is in stock.');
  await press('Save private note');
  await see(/^Internal note/);
  expect(screen.getByText(/muted support notices\.$/)).toBeOnTheScreen();
  await type("Support agent's operator id", 'two-step');
  await press('Assign');
  await waitFor(() => expect(theCase().holder).toBe('two-step'));
  await gone('Sending…');
  // The same agent again would be a slip.
  expect(button('Assign')).toBeDisabled();
  await type('Reason', ' She has her shoes ');
  await press('Resolve');
  await see('Mark the case resolved. Reason: She has her shoes.');
  await press('Confirm');
  await screen.findByPlaceholderText('Reopen the case to reply');
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('');
  expect(button('Reopen')).toBeDisabled();
  expect(screen.queryByRole('button', { name: /^(Escalate|Refer to Risk|Assign)$/ })).toBeNull();

  expect(sent('reply')).toEqual([{ text: 'The right size is on its way.', expectedVersion: 1 }]);
  expect(sent('notes')).toEqual([{ text: 'Size 38 is in stock.', expectedVersion: 2 }]);
  expect(sent('assign')).toEqual([{ operatorId: 'two-step', expectedVersion: 3 }]);
  expect(sent('resolve')).toEqual([{ reason: 'She has her shoes', expectedVersion: 4 }]);
});

test('a reply that may have arrived stays, and the case is read again', async () => {
  await openCase();
  await type('Reply', 'One moment please.');
  sandbox.switches.set({ gone: true }, `${CASE}/reply`);
  await press('Send reply');
  await see(/^Could not complete this action\. It may have gone through/);
  expect(sandbox.sentTo('GET', CASE)).toHaveLength(2);
  sandbox.switches.clear();
  await press('Refresh');
  expect(screen.queryByText(/It may have gone through/)).toBeNull();
  expect(screen.getByLabelText('Reply')).toHaveDisplayValue('One moment please.');
});

test('what an action came to is told also while the case cannot be read', async () => {
  await openCase();
  await type('Reply', 'One moment please.');
  sandbox.answerOnce('POST', `${CASE}/reply`, 503, { error: 'Support rests.' });
  sandbox.answerOnce('GET', CASE, 503, { error: 'No.' });
  await press('Send reply');
  await see("Couldn't load this support case");
  expect(screen.getByText('Support rests.')).toBeOnTheScreen();
  await press('Try again');
  await screen.findByDisplayValue('One moment please.');
});

test('without a connection nothing is sent, and nothing but that is said', async () => {
  // Nothing else may be read meanwhile: any answer shows that there is a connection.
  sandbox.world.people['support-officer'].profile.modules = ['SUPPORT'];
  const { queries } = await openCase();
  await type('Reply', 'One moment please.');
  await waitFor(() => expect(queries.isFetching()).toBe(0));
  sandbox.switches.set({ gone: true });
  act(() => setOnline(false));
  await press('Send reply');
  await see('Could not complete this action. Nothing was changed.');
  expect(screen.getByLabelText('Reply')).toHaveDisplayValue('One moment please.');
  expect(sent('reply')).toEqual([]);
});

test('a reading from before an action never brings the older case back', async () => {
  const { queries } = await openCase();
  const older = queries.getQueryData(['support-case', 'case-2003']);
  const { answer, give } = heldAnswer<Response>();
  const real = globalThis.fetch;
  globalThis.fetch = ((address: string, request) =>
    request?.method === 'GET' && address.endsWith(CASE)
      ? answer
      : real(address, request)) as typeof fetch;
  act(() => void queries.refetchQueries({ queryKey: ['support-case'] }));
  await type('Reply', 'Here you are.');
  await press('Send reply');
  await see('Here you are.');
  await act(async () => give(new Response(JSON.stringify(older))));
  expect(screen.getByText('Here you are.')).toBeOnTheScreen();
});

test('a decision goes out only on the case that was seen', async () => {
  const { readAgain } = await openCase();
  expect(button('Escalate')).toBeDisabled();
  await type('Reason', 'Many such orders');
  // What the customer writes meanwhile is on the screen when the dialog opens.
  theCase().version = 6;
  await readAgain();
  await press('Risk');
  await press('Escalate');
  await see('Escalate to Risk?');
  await see('Send this case to Risk. Reason: Many such orders. This is a referral, not a finding.');
  await expectHeld(sandbox, {
    change: () => {
      theCase().version = 7;
    },
    send: () => pressInDialog('Escalate'),
    says: /^This case changed\. Review it again before deciding\.$/,
  });
  expect(screen.getAllByRole('button', { name: 'Escalate' }).at(-1)).toBeDisabled();
  await press('Cancel');

  await press('Escalate');
  sandbox.answerOnce('POST', `${CASE}/escalate`, 409, { error: 'Stale case version.' });
  await pressInDialog('Escalate');
  await see(/^This case was updated by another operator/);
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('Many such orders');
  await press('Escalate');
  await pressInDialog('Escalate');
  await see(/^Escalated to Risk · .* · Many such orders · awaiting Risk$/);
  expect(sent('escalate')).toEqual([
    { reason: 'Many such orders', destination: 'RISK', expectedVersion: 7 },
    { reason: 'Many such orders', destination: 'RISK', expectedVersion: 7 },
  ]);
});

test('a case that a colleague has handed over meanwhile is not handed over again', async () => {
  const { readAgain } = await openCase('city-manager');
  await type("Support agent's operator id", 'two-step');
  await expectHeld(sandbox, {
    change: async () => {
      theCase().holder = 'admin';
      await readAgain();
    },
    send: () => press('Assign'),
    says: /^This has changed meanwhile/,
  });
});

test('what the customer writes meanwhile keeps nobody from handing the case over', async () => {
  await openCase('city-manager');
  await type("Support agent's operator id", 'two-step');
  theCase().version = 6;
  await press('Assign');
  await see('The case is handed over.');
  expect(sent('assign')).toEqual([{ operatorId: 'two-step', expectedVersion: 6 }]);
});

test('a refusal goes with the next action that succeeds, whichever it is', async () => {
  await openCase();
  await type('Reply', 'One moment please.');
  sandbox.answerOnce('POST', `${CASE}/reply`, 409, { error: 'Support rests.' });
  await press('Send reply');
  await see('Support rests.');
  sandbox.answerOnce('POST', `${CASE}/return-to-ai`, 409, { error: 'The assistant rests.' });
  await press('Return to assistant');
  await press('Confirm');
  await see('The assistant rests.');
  await press('Write a private note');
  await type('Private staff note', 'Size 38 is in stock.');
  await press('Save private note');
  await see(/^Internal note/);
  expect(screen.queryByText(/rests\.$/)).toBeNull();
});

test('a refund is asked for beside the conversation, where its failure is told too', async () => {
  await openCase();
  await type('Reason', 'Wrong shoes');
  await press('Request refund');
  await see('Send this case to Payments / refunds. Reason: Wrong shoes. No money moves here.');
  sandbox.answerOnce('POST', `${CASE}/escalate`, 409, { error: 'Payments is closed.' });
  await pressInDialog('Escalate');
  await see('Payments is closed.');
  expect(screen.queryByText('Request a refund review?')).toBeNull();
});

test('the assistant may reply again without a reason', async () => {
  await openCase();
  await press('Return to assistant');
  await see('Vemora AI may reply again. Reason: No reason given.');
  await press('Confirm');
  await idle('Take over from assistant');
  await type('Reason', 'For later');
  await press('Take over from assistant');
  await screen.findByRole('button', { name: 'Return to assistant' });
  expect(sent('return-to-ai')).toEqual([{ expectedVersion: 1 }]);
  expect(screen.getByLabelText('Reason')).toHaveDisplayValue('For later');
});

test.each<[how: string, status: 403 | 500, says: string | RegExp]>([
  ['fails', 500, "Couldn't load this support case"],
  ['is refused', 403, /^Only the assigned support agent or a support lead/],
])('what is typed outlives a reading that %s', async (_how, status, says) => {
  const { readAgain } = await openCase();
  await type('Reply', 'Dear Winnie');
  sandbox.answerOnce('GET', CASE, status, { error: 'No.' });
  await readAgain();
  await see(says);
  expect(screen.queryByLabelText('Reply')).toBeNull();
  await readAgain();
  await screen.findByDisplayValue('Dear Winnie');
});

test.each<[modules: string[], shown: string[]]>([
  [['SUPPORT'], []],
  [['SUPPORT', 'CHAT'], ['Chat with people on this order']],
  [['SUPPORT', 'ORDERS'], ['Order record (Order Desk)']],
  [
    ['SUPPORT', 'ORDERS', 'CHAT'],
    ['Order record (Order Desk)', 'Chat with people on this order'],
  ],
])('with %j an agent sees %j of the order', async (modules, shown) => {
  sandbox.world.people['support-officer'].profile.modules = modules as never;
  await openCase();
  for (const text of shown) await see(text);
  expect(button('Payments and refunds')).toBeOnTheScreen();
  expect(
    screen.queryAllByText(/^(Order record \(Order Desk\)|Chat with people on this order)$/),
  ).toHaveLength(shown.length);
});

test('looking at the customer is recorded with the reason', async () => {
  const { readAgain } = await openCase();
  await type('Reason', 'Checks the address');
  await press('Show context');
  await see(/^Customer: Winnie Nabatanzi · phone \+25677••••56/);
  expect(screen.getByText(/^Never shown here: full phone number, /)).toBeOnTheScreen();
  await readAgain();
  await press('Show history');
  await see(/CONTEXT_VIEWED · OPERATOR support-officer · Checks the address$/);
  sandbox.answer('GET', `${CASE}/context?reason=Checks%20the%20address`, 403, { error: 'Ask.' });
  fireEvent.press(button('Show context'));
  await see('Ask.');
});

test("an agent's own reply is no colleague's change to the reason typed before it", async () => {
  await openCase();
  await type('Reason', 'She has her shoes');
  await type('Reply', 'One moment please.');
  await press('Send reply');
  await idle('Resolve');
  await press('Resolve');
  await pressInDialog('Confirm');
  await screen.findByPlaceholderText('Reopen the case to reply');
  expect(sent('resolve')).toEqual([{ reason: 'She has her shoes', expectedVersion: 2 }]);
});

test('a reply whose answer was lost does not reach the customer twice', async () => {
  await openCase();
  await type('Reply', 'One moment please.');
  const { fetch } = globalThis;
  const losing = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
    const answer = await fetch(...request);
    if (String(request[0]).endsWith('/reply')) throw new TypeError('Failed to fetch');
    return answer;
  });
  await press('Send reply');
  await see(/It may have gone through/);
  losing.mockRestore();
  await press('Send reply');
  await see(/may have gone through, so nothing was sent/);
  expect(sent('reply')).toHaveLength(1);
  expect(screen.getByLabelText('Reply')).toHaveDisplayValue('One moment please.');
});
