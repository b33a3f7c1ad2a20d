import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ScreenContainer } from '@vemora/ui';
import { Linking, ScrollView } from 'react-native';
import type { ChatSettingsAnswer } from '../../api/messagingModeration/chatModeration';
import type { ModerationCase } from '../../api/messagingModeration/commerceProtection';
import { setBaseUrl } from '../../core/client';
import type { AppStackParams } from '../../desk-kit/appStackParams';
import { changeAnswer, expectHeld } from '../../testing/colleague';
import { installSandbox } from '../../testing/installSandbox';
import { renderDesk } from '../../testing/renderDesk';
import { button, choose, gone, press, pressInDialog, see, type } from '../../testing/steps';
import { MessagingModeration } from './MessagingModeration';

const sandbox = installSandbox();
const MODERATION = '/operations/messaging-moderation';
const FLAG = `${MODERATION}/flags/protection-1`;
const CASE_REASON = 'Reason for restriction / resolution';
const FINDING_REASON = 'Reason for your finding';

const open = (
  params?: AppStackParams['MessagingModeration'],
  who: 'ceo' | 'risk-officer' | 'support-officer' = 'ceo',
) =>
  renderDesk(<MessagingModeration />, sandbox.signInAs(who), {
    route: 'MessagingModeration',
    params,
  });

test('a case goes from its evidence to a restriction and its end', async () => {
  await open();
  await press('Review detected attempts', 0);
  await type('Find person or business in this list', ' PROTECTION-1 ');
  await gone('Charles Ouma');
  await press('Open case', 0);
  await see(/^Review score/);

  await type(CASE_REASON, 'Sells past us');
  // Its choice has the same name.
  expect(screen.getAllByRole('button', { name: 'Resolve case' }).at(-1)).toBeDisabled();
  await see('Review all of the evidence first.');
  await press(/^Review evidence · .* · Not reviewed$/);
  await type(FINDING_REASON, ' no ');
  expect(button('Confirm deliberate')).toBeDisabled();
  await type(FINDING_REASON, 'Gives a number to pay to');
  await press('Serious: no');
  await press('Mistaken');
  await pressInDialog('Cancel');
  await press('Confirm deliberate');
  await pressInDialog('Confirm');
  await see('Confirmed deliberate · serious');
  expect(sandbox.sentTo('POST', `${MODERATION}/incidents/protection-1-incident-1/review`)).toEqual([
    {
      outcome: 'CONFIRMED',
      reason: 'Gives a number to pay to',
      serious: true,
      expectedReviewedAt: null,
      expectedOutcome: 'PENDING',
    },
  ]);

  // The reason for the case has outlived the finding.
  expect(button('Apply restriction')).toBeDisabled();
  await choose('Who is restricted (messaging only)', 'Only staff member shoe-house-staff-2');
  await press('Apply restriction');
  await see(
    'Ntinda Shoe House: restrict messaging (24-hour messaging restriction) for staff member shoe-house-staff-2. Orders, payments and support remain available. Reason: Sells past us',
  );
  sandbox.answerOnce('POST', `${FLAG}/restrictions`, 503, { error: 'The service rests.' });
  await pressInDialog('Confirm');
  await see('The service rests.');
  // It waits until the case has been read again, and until the worker has checked it.
  await press('Confirm');
  await see(/^The last one may have gone through/);
  await press('Confirm');
  await see('24-hour messaging restriction');
  expect(sandbox.sentTo('POST', `${FLAG}/restrictions`).at(-1)).toEqual({
    kind: 'HOURS_24',
    expectedVersion: 2,
    scope: 'PERSON',
    personId: 'shoe-house-staff-2',
    reason: 'Sells past us',
  });

  await type(CASE_REASON, 'Restricted for a day');
  await choose('Resolve case', 'Restricted (as applied above)');
  await pressInDialog('Resolve case');
  await pressInDialog('Confirm');
  await see(/^Resolved .* by ceo: restricted · Restricted for a day$/);
});

test('a decision waits when another reviewer was faster, and its reason stays', async () => {
  const { queries } = await open({ view: 'cases', caseId: 'protection-2' });
  await see('Urgent limited restriction');
  await type(CASE_REASON, 'It was his brother');
  await press('Lift (correct a mistake)');
  expect(button('Confirm')).toBeEnabled();
  const seen = queries.getQueryData(['moderation-flag', 'protection-2']) as ModerationCase;
  sandbox.answer('GET', `${MODERATION}/flags/protection-2`, 200, {
    ...seen,
    flag: { ...seen.flag, version: 9 },
  });
  await act(() => queries.refetchQueries({ queryKey: ['moderation-flag'] }));
  await see('This changed meanwhile. Cancel and open it again.');
  expect(button('Confirm')).toBeDisabled();
  await press('Cancel');

  sandbox.answer('GET', `${MODERATION}/flags/protection-2`, 500, { error: 'Not now.' });
  await act(() => queries.refetchQueries({ queryKey: ['moderation-flag'] }));
  await see('Not now.');
  sandbox.answer('GET', `${MODERATION}/flags/protection-2`, 200, seen);
  await press('Try again');
  await screen.findByDisplayValue('It was his brother');
});

test.each([
  ['where it was left', undefined, [[{ y: 1500, animated: false }]]],
  ['at its beginning after other cases', 'DISMISSED', []],
])('the queue is %s', async (_, status, scrolled) => {
  const scrollTo = jest.mocked(ScrollView.prototype.scrollTo).mockClear();
  const page = (
    <ScreenContainer testID="page">
      <MessagingModeration />
    </ScreenContainer>
  );
  await renderDesk(page, sandbox.signInAs('ceo'), {
    route: 'MessagingModeration',
    params: { view: 'cases', status },
  });
  fireEvent.scroll(screen.getByTestId('page'), { nativeEvent: { contentOffset: { y: 1500 } } });
  await press('Open case', 0);
  await press('Back to queue');
  await see('Charles Ouma');
  expect(scrollTo.mock.calls).toEqual(scrolled);
});

test('an appeal against a restriction lifts it', async () => {
  const desk = await open({ view: 'appeals' });
  await see('Charles Ouma · restriction');
  await press('Review appeal', 0);
  await see(/^“My brother wrote this on my phone/);
  await type('Reason for the decision', 'His brother has written to us');
  await press('Overturn (mistake: clear and lift)');
  await see(
    'Charles Ouma: overturn the decision and correct the record. Reason: His brother has written to us',
  );
  await pressInDialog('Confirm');
  await see(/^Decided .* by ceo: His brother has written to us$/);
  await see(/^Urgent limited restriction: .* lifted .* by ceo: His brother has written to us$/);
  await press('Back to appeals');
  await gone('Charles Ouma · restriction');
  expect(desk.opened().params).toEqual({ view: 'appeals' });
});

test('a reported photo is taken down, and a payment report only reviewed', async () => {
  setBaseUrl('https://service.test');
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await open({ view: 'photos' }, 'risk-officer');
  await see('Merchant: Ntinda Shoe House');
  await press('Open full size', 0);
  expect(openURL).toHaveBeenCalledWith(
    'https://service.test/sandbox/products/Call%200772%20000%20111',
  );

  await press('Mark as reviewed');
  await see('Nothing changes for the people in it.');
  expect(screen.queryByText('Take it down')).toBeNull();
  await type('What you decided and why (recorded)', 'four  ');
  expect(button('Save decision')).toBeDisabled();
  await press('Cancel');

  await press('Take the photo down', 0);
  expect(screen.getByLabelText('What you decided and why (recorded)')).toHaveDisplayValue('');
  await type('What you decided and why (recorded)', ' A phone number ');
  const review = '/operations/chat-reports/chat-report-1/review';
  sandbox.switches.set({ gone: true }, review);
  await pressInDialog('Take it down');
  // Nobody knows yet that it wasn't saved.
  await see(/^No connection\. It may have gone through/);
  sandbox.switches.set({}, review);
  await press('Take it down');
  await gone('Merchant: Ntinda Shoe House');
  expect(sandbox.sentTo('POST', review).at(-1)).toEqual({
    takeDown: true,
    note: 'A phone number',
  });
  fireEvent.press(screen.getByRole('tab', { name: /Actioned/ }));
  await see(/^Decision .*: A phone number$/);
});

test('chat settings are saved over those that were seen', async () => {
  const { queries } = await open({ view: 'chat' });
  await see('Never changed: the standard settings are in use.');
  const latest = queries.getQueryData(['chat-settings']) as ChatSettingsAnswer;
  const notice = 'Pinned notice the customer sees in a merchant chat';
  await type('Why you are changing this (recorded)', 'Clearer words');
  await type(notice, 'Too short  ');
  await see('Write at least 10 characters.');
  await press('Use the standard wording');
  expect(button('Save chat settings')).toBeDisabled();
  await type(notice, 'Pay in the app, always.');

  // Meanwhile somebody else has allowed photos in another kind of chat, and in one that is new here.
  const photos = { ...latest.settings.photos, STAFF: true, WHOLESALE: true };
  await expectHeld(sandbox, {
    change: async () => {
      sandbox.answer('GET', '/operations/chat-settings', 200, {
        ...latest,
        settings: { ...latest.settings, photos },
      });
      // The screen reads it before the press.
      await act(() => queries.refetchQueries());
    },
    send: () => press('Save chat settings'),
    says: /^This has changed meanwhile/,
  });
  await press('Save chat settings');
  await see('Saved. The change is in the action log.');
  expect(sandbox.sentTo('PUT', '/operations/chat-settings')).toEqual([
    {
      photos,
      merchantPhotosNeedPaidOrder: true,
      notices: { ...latest.settings.notices, customerMerchant: 'Pay in the app, always.' },
      reason: 'Clearer words',
    },
  ]);
});

test('a product video is hidden and shown again', async () => {
  await open({ view: 'videos' });
  // What is typed before the listing is loaded is about it too.
  await choose('Reason', 'misleading');
  await type("Internal note (required for 'other')", ' Other shoes ');
  await type('Merchant listing id (merchant_product_id)', ' product-10 ');
  await press('Load listing videos');
  await see('product-10-video-1');
  expect(button('Video 2 (hidden)')).toBeDisabled();
  expect(button('Hide video')).toBeDisabled();
  await press('Video 1');
  await press('Hide video');
  await see('Video 1 (hidden)');
  expect(sandbox.sentTo('POST', '/operations/product-videos/product-10/hide')).toEqual([
    {
      reasonCode: 'MISLEADING',
      note: 'Other shoes',
      videoId: 'product-10-video-1',
      expectedUrl: expect.stringContaining('video%201'),
    },
  ]);

  expect(button('Overturn (show again)')).toBeDisabled();
  await type(/^Reason for restore/, 'Same shoes in brown');
  await press('Overturn (show again)');
  await see('The appeal is granted, and the video shows again.');
  await gone(/^Appeal \(OPEN\)/);
  expect(screen.getByLabelText(/^Reason for restore/)).toHaveDisplayValue('');

  // The next one may be hidden for the same reason.
  await type(/^Reason for restore/, 'Looked at again');
  await press('Restore', -1);
  await press('Video 2');
  await press('Hide video');
  await see('Video 2 (hidden)');
  await see('The video is hidden.');
  await type('Merchant listing id (merchant_product_id)', 'product-11');
  await press('Load listing videos');
  await see('product-11-video-1');
  expect(screen.queryByText('The video is hidden.')).toBeNull();
});

test('review settings keep what is left blank, and refuse what is no number', async () => {
  const { queries } = await open({ view: 'settings' });
  await see(/2 \/ 3 \/ 4 confirmed in 90 days; urgent up to 72 h; senior up to 30 days/);
  await type('Reason for the change', 'Fewer cases');
  await type('scoreStep (now 1.5)', 'two');
  await see('Enter a number.');
  expect(button('Save new version')).toBeDisabled();
  await type('scoreStep (now 1.5)', '2');
  await press('Save new version');
  await waitFor(() => expect(screen.getByLabelText('scoreStep (now 2)')).toBeOnTheScreen());
  expect(sandbox.sentTo('PUT', `${MODERATION}/config`)).toEqual([
    {
      scoreStart: 2.5,
      scoreStep: 2,
      scoreCap: 10,
      scoreWindowDays: 30,
      priorityAttempts: 3,
      evidenceRetentionDays: 180,
      reason: 'Fewer cases',
    },
  ]);

  await type('Reason for the change', 'Fewer still');
  await type('scoreStep (now 2)', '3');
  await expectHeld(sandbox, {
    change: async () => {
      await changeAnswer<{ current: object }>(sandbox, `${MODERATION}/config`, ({ current }) => {
        Object.assign(current, { scoreCap: 8 });
      });
      await act(() => queries.refetchQueries());
    },
    send: () => press('Save new version'),
    says: /^This has changed meanwhile/,
  });

  await type('Operator id', ' fulfilment-officer ');
  await press('Grant role');
  await see(/^fulfilment-officer · Reviewer · since /);
  expect(sandbox.sentTo('POST', `${MODERATION}/trust-roles`)).toEqual([
    { operatorId: 'fulfilment-officer', role: 'MESSAGING_REVIEWER' },
  ]);

  // Another's goes at once. The first is the worker's own, and the last senior one.
  await press('Revoke', 1);
  await gone(/^risk-officer · /);
  await press('Revoke', 0);
  await see(/^This is your own role\. .* No other worker is a Senior Trust reviewer\.$/);
  await pressInDialog('Revoke role');
  await gone(/^ceo · Senior/);
  expect(sandbox.writes().filter((one) => one.endsWith('/revoke'))).toHaveLength(2);
});

test.each([
  {
    what: 'a restriction that is lifted',
    params: { view: 'cases', caseId: 'protection-2' },
    reads: `${MODERATION}/flags/protection-2`,
    reason: CASE_REASON,
    decide: 'Lift (correct a mistake)',
    record: 'active_restriction',
  },
  {
    what: 'an appeal',
    params: { view: 'appeals', appealId: 'protection-2-appeal-1' },
    reads: `${MODERATION}/appeals/protection-2-appeal-1`,
    reason: 'Reason for the decision',
    decide: 'Uphold',
    record: 'appeal',
  },
])("a colleague's change to $what holds the decision", async (one) => {
  const { queries } = await open(one.params);
  await type(one.reason, 'It was his brother');
  await press(one.decide);
  const [seen] = queries
    .getQueryCache()
    .getAll()
    .map(({ state }) => state.data as Record<string, object>)
    .filter((data) => data && one.record in data);
  await expectHeld(sandbox, {
    change: () =>
      sandbox.answer('GET', one.reads, 200, {
        ...seen,
        [one.record]: { ...seen?.[one.record], reason: 'Another' },
      }),
    send: () => pressInDialog('Confirm'),
  });
});

test('going back closes a case before its view', async () => {
  const { opened, goBack } = await open();
  await press('Review detected attempts');
  await press('Open case', 0);
  expect(opened().params).toMatchObject({ view: 'cases', caseId: expect.any(String) });
  await goBack();
  expect(opened().params).toEqual({ view: 'cases' });
});

test.each(['cases', 'summary', 'appeals', 'videos', 'photos', 'chat', 'settings'])(
  'who may not see %s is told so',
  async (view) => {
    await open({ view }, 'support-officer');
    const [refusal] = await screen.findAllByText('Your Operations access does not include this.');
    expect(refusal).toBeOnTheScreen();
    expect(screen.queryByText(/^No .*\.$|^No open reports$|^Nothing here/)).toBeNull();
  },
);
