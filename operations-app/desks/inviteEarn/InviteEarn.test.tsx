import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setOnline } from '@vemora/ui';
import type { OperationsModule } from '../../api/vocabulary';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, press, pressInDialog, see, settle, type } from '../../testing/steps';
import { InviteEarn } from './InviteEarn';
import { inviteEarnTabsFor } from './inviteEarnTabs';

const sandbox = installSandbox();
const ROOT = '/operations/invite-earn';

const open = (params?: AppStackParams['InviteEarn'], modules?: OperationsModule[]) => {
  if (modules) sandbox.world.people.admin.profile.modules = modules;
  return renderDesk(<InviteEarn />, sandbox.signInAs('admin'), { route: 'InviteEarn', params });
};

test.each<[OperationsModule[], string[]]>([
  [['POLICIES'], ['settings']],
  [['CUSTOMER_GROWTH'], ['overview', 'bdps', 'referrals']],
  [
    ['POLICIES', 'FINANCE'],
    ['overview', 'settings', 'bdps', 'referrals', 'money'],
  ],
])('%s opens %s', (modules, tabs) => {
  expect(inviteEarnTabsFor(modules)).toEqual(tabs);
});

test('only the rules are open to workers of a smaller area', async () => {
  await renderDesk(<InviteEarn />, sandbox.signInAs('growth-officer'), { route: 'InviteEarn' });
  await see('You do not have access to an Invite & Earn desk.');
});

test('a programme is changed, and a colleague’s later change shows in its fields', async () => {
  const { queries } = await open({ tab: 'settings' });
  await see('BDP Invite & Earn');
  const field = () => screen.getAllByLabelText('Attribution window (days)')[0];
  await settle(() => field()?.props.onChangeText('3x'));
  expect(screen.getAllByRole('button', { name: 'Save settings' })[0]).toBeDisabled();
  await settle(() => field()?.props.onChangeText('45'));
  const review = screen.getAllByLabelText(/^Fraud review: /)[0];
  await settle(() => review?.props.onChangeText(''));
  await settle(() => screen.getAllByRole('button', { name: 'Save settings' })[0]?.props.onClick());
  await see(/^Saved as a new version\./);
  expect(sandbox.sentTo('POST', `${ROOT}/settings`)).toEqual([
    {
      programme: 'BDP',
      attributionWindowDays: '45',
      earningPeriodMonths: '12',
      fraudReviewDailyThreshold: null,
      notificationsEnabled: true,
    },
  ]);
  sandbox.world.referralPartners.programmes.BDP.attribution_window_days = 60;
  await act(() => queries.refetchQueries({ queryKey: ['ie-settings'] }));
  await waitFor(() => expect(field()?.props.value).toBe('60'));
});

test('settings that a colleague has changed meanwhile are not overwritten unseen', async () => {
  const { queries } = await open({ tab: 'settings' });
  await see('BDP Invite & Earn');
  const [window] = screen.getAllByLabelText('Attribution window (days)');
  await settle(() => window?.props.onChangeText('45'));
  sandbox.world.referralPartners.programmes.BDP.earning_period_months = 24;
  // The screen reads it before the press.
  await settle(() => queries.refetchQueries({ queryKey: ['ie-settings'] }));
  const save = () => press('Save settings', 0);
  await save();
  await see(/^This has changed meanwhile.* Earning period months is now 24/);
  expect(sandbox.sentTo('POST', `${ROOT}/settings`)).toEqual([]);
  await save();
  await see(/^Saved as a new version\./);
  expect(sandbox.sentTo('POST', `${ROOT}/settings`)).toMatchObject([
    { attributionWindowDays: '45', earningPeriodMonths: '24' },
  ]);
});

test('a programme is suspended beside what is typed, which can be saved all the same', async () => {
  await open({ tab: 'settings' });
  await see('BDP Invite & Earn');
  const [window] = screen.getAllByLabelText('Attribution window (days)');
  await settle(() => window?.props.onChangeText('45'));
  await press('Suspend programme', 0);
  await see(/^Saved as a new version\./);
  await press('Save settings', 0);
  await waitFor(() => expect(sandbox.sentTo('POST', `${ROOT}/settings`)).toHaveLength(2));
  // Each write has the one place.
  await see(/^Saved as a new version\./);
  expect(sandbox.sentTo('POST', `${ROOT}/settings`)).toMatchObject([
    { programme: 'BDP', active: false },
    { programme: 'BDP', attributionWindowDays: '45' },
  ]);
});

test('without a connection nobody is told that the settings may have been saved', async () => {
  await open({ tab: 'settings' });
  await see('BDP Invite & Earn');
  sandbox.switches.set({ gone: true });
  await settle(() => screen.getAllByRole('button', { name: 'Save settings' })[0]?.props.onClick());
  await see('Could not save.');
});

test('a refused rate keeps what was typed', async () => {
  await open({ tab: 'settings' });
  await see('Delivery: 12.5%');
  const [rate] = screen.getAllByLabelText(/^New rate/);
  const [campaign] = screen.getAllByLabelText(/^Campaign name/);
  await settle(() => rate?.props.onChangeText('0.6'));
  await settle(() => campaign?.props.onChangeText('Easter'));
  const set = () =>
    settle(() => screen.getAllByRole('button', { name: 'Set rate' })[0]?.props.onClick());
  // It would pay for good.
  await see('A campaign needs its end.');
  expect(screen.getAllByRole('button', { name: 'Set rate' })[0]).toBeDisabled();
  await settle(() => campaign?.props.onChangeText(''));
  await set();
  await see('A rate must be from 0 to 0.5.');
  expect(rate?.props.value).toBe('0.6');
  await settle(() => rate?.props.onChangeText('0.025'));
  await set();
  await see('Customer purchase (item price): 2.5%');
  expect(sandbox.sentTo('POST', `${ROOT}/settings/rates`)[1]).toEqual({
    programme: 'BDP',
    revenueCategory: 'CUSTOMER_PURCHASE',
    commissionRate: '0.025',
  });
  // What is set stands there, and isn't set once more.
  expect(rate?.props.value).toBe('0.025');
  expect(screen.getAllByRole('button', { name: 'Set rate' })[0]).toBeDisabled();
});

test('only one change of the settings is on its way at a time', async () => {
  await open({ tab: 'settings' });
  await see('BDP Invite & Earn');
  const letThrough = sandbox.holdAnswer();
  await press('Suspend programme', 0);
  for (const name of ['Save settings', 'Suspend programme']) {
    for (const one of screen.getAllByRole('button', { name })) expect(one).toBeDisabled();
  }
  await letThrough();
  await see(/^Saved as a new version\./);
});

test('a partner is approved once, on the latest record', async () => {
  await open({ tab: 'bdps' });
  await see('Page 1');
  await type('Name or full phone number', '+256 782 400 005 ');
  await press('Find partner');
  await press('Open partner');
  await see('Merchants: 0');
  expect(button('Reject application')).toBeDisabled();
  // Its version keeps it from being done twice, so nothing holds the next press.
  sandbox.answerOnce('POST', `${ROOT}/bdps/bdp-5/decision`, 500, { error: 'Busy.' });
  await press('Approve application');
  await pressInDialog('Approve application');
  await see(/Busy\. It may have gone through/);
  await press('Approve application');
  await pressInDialog('Approve application');
  await see('Decision saved.');
  await see('No partners match.');
  const decision = { action: 'APPROVE', note: '', expectedVersion: 1 };
  expect(sandbox.sentTo('POST', `${ROOT}/bdps/bdp-5/decision`)).toEqual([decision, decision]);
  await press('Clear search');
  await see('Page 1');
  await press('Next');
  await see('Page 2');
  expect(button('Next')).toBeDisabled();
});

test('a refusal is told although the record has moved on, and the reason outlives a reconnect', async () => {
  const { queries } = await open({ tab: 'bdps', status: 'ACTIVE', bdpId: 'bdp-2' });
  await see('Other referrals: 1');
  await type('Reason (required to reject or suspend)', 'Fake shops');
  setOnline(false);
  setOnline(true);
  await act(() => queries.refetchQueries({ queryKey: ['ie-bdps'] }));
  await see('Other referrals: 1');
  await press('Suspend account');
  const partner = sandbox.world.referralPartners.partners.find(({ bdpId }) => bdpId === 'bdp-2');
  if (partner) partner.version += 1;
  await see('Reason: Fake shops');
  await pressInDialog('Suspend account');
  await see(/^This partner has changed\. Review the record again\.$/);
  await see('Other referrals: 1');
  expect(button('Suspend account')).toBeDisabled();
});

test('Enter in the reason asks about the decision, where there is only one', async () => {
  await open({ tab: 'bdps', status: 'ACTIVE', bdpId: 'bdp-2' });
  await type(/^Reason/, 'Fake shops');
  fireEvent(screen.getByLabelText(/^Reason/), 'submitEditing');
  await see('Reason: Fake shops');
});

test('who only looks after the money sees partners without deciding', async () => {
  await open({ tab: 'bdps', status: 'SUSPENDED', bdpId: 'bdp-3' }, ['FINANCE']);
  await see('Previous decision note: Eleven sign-ups from one phone within an hour.');
  expect(screen.queryByText('Restore account')).not.toBeOnTheScreen();
});

test('a referral is held for review; a note outlives another choice, not its sending or another referral', async () => {
  await open({ tab: 'referrals', referralId: 'referral-1' });
  await see(
    /^Merchant retail sale · EARNED: gross 910000, fee deducted 9100, base 900900 × 0.05 = UGX 45,045 · settled .* · clawed back 1200, 800 · policy /,
  );
  await see(
    /^Delivery · NOT_EARNED \(NO_RATE_SET\): gross 7000, fee deducted -, base - × - = UGX 0 · policy -$/,
  );
  await press('Hold for review');
  await see('A review needs a note.');
  await type('Review note (required)', 'Same address ');
  await press('Hold for review');
  // Two others are held already.
  await waitFor(() => expect(screen.getAllByText('Under review')).toHaveLength(3));
  expect(sandbox.sentTo('POST', `${ROOT}/referrals/referral-1/review`)[1]).toEqual({
    action: 'HOLD',
    note: 'Same address ',
  });
  const note = () => screen.findByLabelText('Review note (required)');
  await waitFor(async () => expect((await note()).props.value).toBe(''));
  await type('Review note (required)', 'Asked both');
  await choose('Review', 'Under review');
  expect((await note()).props.value).toBe('Asked both');
  const others = screen.getAllByRole('button', { name: 'Commission details' });
  await settle(() => others[0]?.props.onClick());
  expect((await note()).props.value).toBe('');
});

test('a review that a colleague has overtaken is told, although its referral leaves the list', async () => {
  const held = sandbox.world.referralPartners.referrals.find(
    ({ reviewStatus }) => reviewStatus === 'UNDER_REVIEW',
  );
  await open({ tab: 'referrals', review: 'UNDER_REVIEW', referralId: held?.referralId });
  await type('Review note (required)', 'Two people after all');
  Object.assign(held ?? {}, { status: 'REJECTED', reviewStatus: null });
  await press('Clear review');
  await see(/^This has changed meanwhile/);
  await see(/^BDP · CUSTOMER: /);
  expect(screen.queryByLabelText('Review note (required)')).not.toBeOnTheScreen();
});

test('each list of money fails alone', async () => {
  sandbox.answer('GET', `${ROOT}/withdrawals`, 500, { error: 'Not now.' });
  await open({ tab: 'money' });
  await see('Could not load the withdrawals.');
  await see(/ · order-00001006: requested 1850, allocated 1200, short 650$/);
});
