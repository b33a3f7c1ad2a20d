/*
 * Runs the referral capture against a made-up web page and a mocked request, then looks at what
 * was sent and what stayed in storage. Each case loads its own copy of the modules, because the
 * capture in progress is held in a module variable.
 */
import { fakeWebPage } from '../testing/fakeWebPage';

const CODE_KEY = 'vemora.referralCode';
const VISITOR_KEY = 'vemora.referralVisitorToken';

function load(page: ReturnType<typeof fakeWebPage>, request: jest.Mock) {
  // The registry is emptied and the mock set before the requires below; a module loaded earlier
  // would keep its old page context.
  jest.resetModules();
  jest.doMock('../platform/pageContext', () => ({ pageContext: page.pageContext }));
  const kit = require('./accountKit') as typeof import('./accountKit');
  kit.configureAccountKit({
    app: 'MERCHANT',
    request,
    device: () => ({ label: '', platform: '' }),
  });
  return require('./referralCapture') as typeof import('./referralCapture');
}

test('a referral link is recorded once, under a token that stays the visitor’s', async () => {
  const page = fakeWebPage({ ref: ' abc234 ' });
  const request = jest.fn(async (_path, { body }) => ({ ...body, captured: true }));
  const referral = load(page, request);

  referral.captureReferralLink();
  referral.captureReferralLink();
  const settled = await referral.settledReferral();

  expect(settled).toEqual({
    code: 'ABC234',
    visitorToken: expect.stringMatching(/^[0-9a-f]{48}$/),
  });
  // The stored code and token now match the link, so this third call returns before any request.
  await referral.captureReferralLink();
  expect(request).toHaveBeenCalledTimes(1);
  expect(request).toHaveBeenCalledWith('/invite-earn/capture', {
    method: 'POST',
    body: settled,
  });

  referral.clearReferralLink();
  expect(referral.pendingReferral()).toEqual({ visitorToken: settled.visitorToken });
});

test('a code that the service does not take is not kept', async () => {
  const page = fakeWebPage({ ref: 'ABC234' }, { [VISITOR_KEY]: 'known' });
  const referral = load(
    page,
    jest.fn(async () => ({ visitorToken: 'new', captured: false })),
  );
  // The token in the answer replaces the known one although captured is false; only the code
  // depends on that flag.
  await referral.captureReferralLink();
  expect(Object.fromEntries(page.stored)).toEqual({ [VISITOR_KEY]: 'new' });
});

// One character too few, the excluded digits 0 and 1, and one character over the limit of 16.
test.each(['ABC23', 'ABC230', 'ABC231', 'A'.repeat(17)])('%s is no referral code', async (ref) => {
  const request = jest.fn();
  await load(fakeWebPage({ ref }), request).captureReferralLink();
  expect(request).not.toHaveBeenCalled();
});

test.each([
  ['Session changed during request.', 3],
  ['No connection', 1],
])('after "%s" the capture ends quietly, having tried %i times', async (message, attempts) => {
  // Fake timers skip the waits between attempts: 150 ms, then 300 ms.
  jest.useFakeTimers();
  const page = fakeWebPage({ ref: 'ABC234' });
  const request = jest.fn().mockRejectedValue(new Error(message));
  const capture = load(page, request).captureReferralLink();
  await jest.runAllTimersAsync();
  await capture;
  jest.useRealTimers();
  expect(request).toHaveBeenCalledTimes(attempts);
  expect(page.stored.has(CODE_KEY)).toBe(false);
});
