import { type AccountStack, navigated, replaced, wentBack } from './accountStack';

const stackOf = (...screens: string[]): AccountStack => screens.map((screen) => ({ screen }));
const screensOf = (stack: AccountStack) => stack.map(({ screen }) => screen);
const recovery = { registrationRecovery: true };

test.each([
  [['SignIn'], 'CompleteRegistration', ['SignIn', 'CompleteRegistration']],
  [['SignIn', 'CompleteRegistration'], 'Login', ['SignIn']],
  [['SignIn', 'Elsewhere'], 'ConfirmGoogleLink', ['SignIn', 'Elsewhere', 'ConfirmGoogleLink']],
])('from %j, navigating to %s leaves %j', (before, name, after) => {
  const stack = navigated(stackOf(...before), name, recovery);
  expect(screensOf(stack)).toEqual(after);
  expect(stack.at(-1)?.params).toBe(recovery);
});

test.each([
  ['SignIn', false, ['SignIn', 'SignIn']],
  ['SignIn', true, ['SignIn']],
  ['Welcome', true, ['SignIn']],
  ['ConfirmGoogleLink', true, ['SignIn', 'ConfirmGoogleLink']],
])('replacing with %s (restarting: %s) leaves %j', (name, restarts, after) => {
  const stack = replaced(stackOf('SignIn', 'CompleteRegistration'), name, recovery, restarts);
  expect(screensOf(stack)).toEqual(after);
  expect(stack.at(-1)?.params).toBe(recovery);
});

test('going back stops at the first screen', () => {
  expect(screensOf(wentBack(stackOf('SignIn', 'CompleteRegistration')))).toEqual(['SignIn']);
  expect(screensOf(wentBack(stackOf('SignIn')))).toEqual(['SignIn']);
});
