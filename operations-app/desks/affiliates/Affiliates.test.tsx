import { fireEvent, screen } from '@testing-library/react-native';
import { heldAnswer } from '../../../packages/ui/src/testing/heldAnswer';
import { clipboardModule } from '../../../packages/ui/src/testing/phone/clipboardModule';
import type { CompensationRates } from '../../api/compensation/compensation';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, nth, press, see, settle, type } from '../../testing/steps';
import { Affiliates } from './Affiliates';

const sandbox = installSandbox();

const open = (as: Parameters<typeof sandbox.signInAs>[0], params?: AppStackParams['Affiliates']) =>
  renderDesk(<Affiliates />, sandbox.signInAs(as), { route: 'Affiliates', params });

async function pressTab(name: string) {
  const tab = await screen.findByRole('tab', { name });
  await settle(() => fireEvent.press(tab));
}

/** For buttons that stand on every row. */
async function pressById(id: string) {
  const found = await screen.findByTestId(id);
  await settle(() => fireEvent.press(found));
}

test('a worker follows one affiliate into the commission history', async () => {
  const { opened } = await open('ward-manager');
  await see('All your compensation, by kind (not added into the tiles above)');
  expect(screen.queryByRole('tab', { name: 'All workers' })).not.toBeOnTheScreen();
  await pressTab('Affiliates');
  await pressById('affiliate-open-merchant-9');
  await see('Showing Laroo General Store only');
  expect(opened().params).toMatchObject({ tab: 'earnings', affiliate: 'MERCHANT:merchant-9' });
  const records = await screen.findAllByTestId(/^commission-/);
  expect(records).toHaveLength(screen.getAllByText(/ · Laroo General Store$/).length);
  await settle(() => fireEvent.press(nth(records, 0)));
  await see('Merchant affiliate rate: 4%');
  await press('Show all affiliates');
  await screen.findAllByText(/ · Stella Aber$/);
});

test.each([
  [undefined, false],
  ['0.00', false],
  ['-20', true],
])('outstanding adjustments of %s', async (outstandingAdjustments, shown) => {
  sandbox.answerOnce('GET', '/operations/affiliates/me', 200, {
    month: 'May',
    summary: {},
    months: [],
    affiliates: [],
    code: 'A',
    links: [],
    outstandingAdjustments,
  });
  await open('support-officer');
  await see('No month has closed yet.');
  expect(screen.queryAllByText(/Outstanding adjustments/)).toHaveLength(shown ? 1 : 0);
});

test('an affiliate of a suspended worker moves to an active one', async () => {
  await open('country-ceo', { tab: 'team' });
  await see('Unallocated revenue');
  await pressById('affiliate-worker-suspended');
  await see(/^This worker is no longer active/);
  await pressById('affiliate-transfer-merchant-4');
  await choose('New worker', 'Brian Ssemakula · Kampala');
  await type('Reason for the transfer', ' ok ');
  const confirm = () => screen.getByTestId('affiliate-transfer-confirm');
  expect(confirm()).toBeDisabled();
  await type('Reason for the transfer', ' Left the company ');
  sandbox.answerOnce('POST', '/operations/affiliates/transfer', 409, { error: 'Not this one.' });
  await settle(() => fireEvent.press(confirm()));
  await see('Not this one.');
  await settle(() => fireEvent.press(confirm()));
  await see(
    'Kololo Pork Joint was transferred. Earlier commission stays with the previous worker.',
  );
  await see('Transferred away');
  expect(sandbox.sentTo('POST', '/operations/affiliates/transfer').at(-1)).toEqual({
    entityType: 'MERCHANT',
    entityId: 'merchant-4',
    toOperatorId: 'merchant-officer',
    reason: 'Left the company',
  });
  await press('Back to workers');
  await see('Kololo Pork Joint (Merchant): Agnes Nambi → Brian Ssemakula');
});

test('what was meant for one affiliate is never there for the next one', async () => {
  await open('country-ceo', { tab: 'team', worker: 'suspended' });
  const [first, second] = (await screen.findAllByTestId(/^affiliate-transfer-/)).map(({ props }) =>
    String(props.testID),
  );
  const isBlank = () => {
    expect(screen.getByLabelText('New worker')).toHaveAccessibilityValue({
      text: 'Choose an active worker',
    });
    expect(screen.getByLabelText('Reason for the transfer')).toHaveProp('value', '');
  };
  const fillIn = async () => {
    await choose('New worker', 'Brian Ssemakula · Kampala');
    await type('Reason for the transfer', 'Left the company');
  };
  await pressById(first ?? '');
  await fillIn();
  await pressById(second ?? '');
  isBlank();
  await fillIn();
  await press('Cancel');
  await pressById(first ?? '');
  isBlank();
});

test('the answer for one affiliate leaves alone what was begun for the next one', async () => {
  const { answer, give } = heldAnswer<object>();
  sandbox.answer('POST', '/operations/affiliates/transfer', 200, answer);
  await open('country-ceo', { tab: 'team', worker: 'suspended' });
  await pressById('affiliate-transfer-merchant-4');
  await choose('New worker', 'Brian Ssemakula · Kampala');
  await type('Reason for the transfer', 'Left the company');
  await pressById('affiliate-transfer-confirm');
  await press('Transfer', -1);
  await type('Reason for the transfer', 'She knows him');
  await settle(() => give({}));
  await see(/^Kololo Pork Joint was transferred/);
  expect(screen.getByLabelText('Reason for the transfer')).toHaveDisplayValue('She knows him');
});

test('"All workers" leads to the list, also from one of them', async () => {
  const { opened } = await open('country-ceo', { tab: 'team', worker: 'suspended' });
  await see('Back to workers');
  await pressTab('All workers');
  await see('Transfers');
  expect(opened().params).toEqual({ tab: 'team' });
});

test('an affiliate whom a colleague has moved meanwhile is not moved again', async () => {
  await open('country-ceo', { tab: 'team', worker: 'suspended' });
  await pressById('affiliate-transfer-merchant-4');
  await choose('New worker', 'Brian Ssemakula · Kampala');
  await type('Reason for the transfer', 'Left the company');
  await expectHeld(sandbox, {
    change: () => {
      const { earnings } = sandbox.world;
      earnings.transfer('MERCHANT', 'merchant-4', 'ward-manager', 'admin', 'Same ward');
    },
    send: () => pressById('affiliate-transfer-confirm'),
  });
  await see('Kololo Pork Joint is no longer with this worker, so there is nothing to transfer.');
  expect(screen.getByTestId('affiliate-transfer-confirm')).toBeDisabled();
  expect(screen.getByLabelText('Reason for the transfer')).toHaveProp('value', 'Left the company');
});

test('Finance sees all workers and how their months are paid, and transfers nobody', async () => {
  await open('finance-officer', { tab: 'team', worker: 'ward-manager' });
  await see('Commission history');
  expect(screen.queryByText('Transfer')).not.toBeOnTheScreen();
  await pressTab('Payroll');
  await see('Being paid');
  await see(/ · paid so far UGX /);
  expect(screen.getAllByText('Recorded as paid (before payroll)').length).toBeGreaterThan(0);
});

test('a failed list of transfers is no empty one', async () => {
  sandbox.answer('GET', '/operations/affiliates/assignments', 500, { error: 'Not now.' });
  await open('admin', { tab: 'team' });
  await see("Couldn't load the transfers");
  expect(screen.queryByText('No affiliate has been transferred.')).not.toBeOnTheScreen();
});

test('the CEO sets a rate, and nobody else may', async () => {
  await open('ceo', { tab: 'rates' });
  await see('New rate (%, 0 to 50)');
  await type('Reason (recorded)', 'Better year');
  for (const wrong of ['', ' ', '50.01', '-1', '7,5', '0x10']) {
    await type('New rate (%, 0 to 50)', wrong);
    expect(button('Set rate from now on')).toBeDisabled();
  }
  await type('New rate (%, 0 to 50)', ' 7.50 ');
  await press('Set rate from now on');
  await see('Invited customer is now 7.5%.');
  await see('7.5%');
  await gone('Better year');
  expect(sandbox.sentTo('PUT', '/operations/affiliates/rates')).toEqual([
    { category: 'INVITED_CUSTOMER', rate: '0.075000', reason: 'Better year' },
  ]);
});

test('a rate that was changed since is not set over', async () => {
  const { queries } = await open('ceo', { tab: 'rates' });
  await see('New rate (%, 0 to 50)');
  await type('Reason (recorded)', 'Better year');
  await type('New rate (%, 0 to 50)', '7');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<CompensationRates>(sandbox, '/operations/affiliates/rates', (rates) => {
        for (const one of rates.categories) one.rate = '0.33';
      });
      await settle(() => queries.refetchQueries());
    },
    send: () => press('Set rate from now on'),
    says: /^This has changed meanwhile.* Invited customer is now 0\.33/,
  });
});

test('a rate that is not among the loaded ones is never set', async () => {
  sandbox.answer('GET', '/operations/affiliates/rates', 200, {
    categories: [{ category: 'OTHER', label: 'Other', base: 'Base', rate: '0.05' }],
    canSet: true,
    history: [],
  });
  await open('ceo', { tab: 'rates' });
  await see('Select…');
  await type('New rate (%, 0 to 50)', '5');
  await type('Reason (recorded)', 'Better year');
  expect(button('Set rate from now on')).toBeDisabled();
  await choose('Rate', 'Other');
  expect(button('Set rate from now on')).toBeEnabled();
});

test('only a link that reached the clipboard counts as copied', async () => {
  const clipboard = jest.spyOn(clipboardModule, 'setStringAsync').mockResolvedValueOnce(false);
  await open('ward-manager', { tab: 'links' });
  await see('Invite a PUDO Partner');
  const copy = (type: string) => pressById(`affiliate-copy-${type}`);
  await copy('CUSTOMER');
  expect(screen.queryByText('Copied')).not.toBeOnTheScreen();
  await copy('CUSTOMER');
  await copy('MERCHANT');
  expect(screen.getAllByText('Copied')).toHaveLength(1);
  expect(screen.getByTestId('affiliate-copy-MERCHANT')).toHaveTextContent('Copied');
  expect(clipboard).toHaveBeenLastCalledWith(expect.stringMatching(/^https:/), {});
});
