import { fakeWebPage } from '../testing/fakeWebPage';

const KEY = 'vemora.workerInvite';

/** The kit as it loads on a page, or on a phone without one. */
function load(page?: ReturnType<typeof fakeWebPage>) {
  jest.resetModules();
  jest.doMock('../platform/pageContext', () => ({ pageContext: page?.pageContext }));
  return require('./workerInvite') as typeof import('./workerInvite');
}

test('a typed code is kept trimmed and in capitals, until it is cleared', () => {
  const invite = load();
  expect(invite.setWorkerInvite(' wabcdefgh23 ')).toBe(true);
  expect(invite.pendingWorkerInvite()).toBe('WABCDEFGH23');
  invite.clearWorkerInvite();
  expect(invite.pendingWorkerInvite()).toBeUndefined();
});

test.each(['WABCDEFGH20', 'WABCDEFGH21', 'WABCDEFGH2', 'WABCDEFGH234', 'XABCDEFGH23', ''])(
  '%p is no code and changes nothing',
  (text) => {
    const invite = load();
    invite.setWorkerInvite('WAAAAAAAAAA');
    expect(invite.setWorkerInvite(text)).toBe(false);
    expect(invite.pendingWorkerInvite()).toBe('WAAAAAAAAAA');
  },
);

test('the code of the page address beats the stored one, and does not come back once cleared', () => {
  const page = fakeWebPage({ invite: 'wbbbbbbbbbb' }, { [KEY]: 'WAAAAAAAAAA' });
  const invite = load(page);
  expect(invite.pendingWorkerInvite()).toBe('WBBBBBBBBBB');
  expect(page.stored.get(KEY)).toBe('WBBBBBBBBBB');
  invite.clearWorkerInvite();
  expect(invite.pendingWorkerInvite()).toBeUndefined();
  expect(page.stored.size).toBe(0);
});

test('a stored code survives a reload of the page', () => {
  expect(load(fakeWebPage({}, { [KEY]: 'WAAAAAAAAAA' })).pendingWorkerInvite()).toBe('WAAAAAAAAAA');
});
