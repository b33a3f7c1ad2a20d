/** @jest-environment jsdom */
import { hasNewRelease, openNewRelease } from './newRelease.web';

const pageWith = (start: string, shared: string) => `
  <head><meta name="shared-code" content="/_expo/static/js/web/${shared}.js"></head>
  <body><script src="/_expo/static/js/web/${start}.js" defer></script></body>`;

const answers =
  (text: string, status = 200) =>
  async () =>
    ({ ok: status === 200, text: async () => text }) as Response;

test.each([
  ['other code at the start', answers(pageWith('index-2', 'shared-1')), true],
  ['other code that its screens share', answers(pageWith('index-1', 'shared-2')), true],
  ['this release', answers(pageWith('index-1', 'shared-1')), false],
  [
    'a page that is not the console',
    answers('<p>Back soon</p><script src="/s.js"></script>'),
    false,
  ],
  ['a failure', answers(pageWith('index-2', 'shared-2'), 503), false],
  ['no answer', () => Promise.reject(new TypeError('Failed to fetch')), false],
  [
    'half an answer',
    async () =>
      ({ ok: true, text: () => Promise.reject(new TypeError('')) }) as unknown as Response,
    false,
  ],
])('a host with %s', async (_what, answer, isNew) => {
  document.documentElement.innerHTML = pageWith('index-1', 'shared-1');
  globalThis.fetch = answer;
  expect(await hasNewRelease()).toBe(isNew);
});

test('it does not take the page from who has gone on meanwhile', async () => {
  document.documentElement.innerHTML = pageWith('index-1', 'shared-1');
  globalThis.fetch = () => {
    window.history.pushState({}, '', '/orders');
    return answers(pageWith('index-2', 'shared-1'))();
  };
  expect(await openNewRelease()).toBe(false);
});
