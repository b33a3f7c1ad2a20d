import { memoryStore } from '../offline/memoryStore';
import { createPendingSocialLinkStore, PENDING_SOCIAL_LINK_TTL } from './socialLink';

const KEY = 'link';
const NOW = PENDING_SOCIAL_LINK_TTL * 2;
const LINK = { url: 'https://vemora.example/p/1', at: NOW - 5 };

function setUp(stored?: string) {
  const entries = new Map(stored === undefined ? [] : [[KEY, stored]]);
  const storage = memoryStore(entries);
  const accepts = (url: string) => url.startsWith('https://vemora.example/');
  return {
    entries,
    storage,
    links: createPendingSocialLinkStore(storage, KEY, accepts, () => NOW),
  };
}

test('a link is remembered, restored in the order of the calls, and forgotten', async () => {
  const { entries, links } = setUp();
  links.remember(LINK);
  await expect(links.restore()).resolves.toEqual(LINK);
  await links.forget({ ...LINK, at: LINK.at - 1 });
  expect(entries.size).toBe(1);
  await links.forget(LINK);
  expect(entries.size).toBe(0);
});

test.each([
  ['just short of seven days', { ...LINK, at: NOW - PENDING_SOCIAL_LINK_TTL + 1 }, true],
  ['seven days old', { ...LINK, at: NOW - PENDING_SOCIAL_LINK_TTL }, false],
  ['from the future', { ...LINK, at: NOW + 1 }, false],
  ['of another site', { ...LINK, url: 'https://else.example/' }, false],
])('a link %s', async (_case, link, kept) => {
  const fresh = setUp(JSON.stringify(LINK));
  await fresh.links.remember(link);
  expect(fresh.entries.get(KEY)).toBe(JSON.stringify(kept ? link : LINK));

  const old = setUp(JSON.stringify(link));
  await expect(old.links.restore()).resolves.toEqual(kept ? link : undefined);
  expect(old.entries.has(KEY)).toBe(kept);
});

test('a damaged value stays when a link is forgotten and goes when one is restored', async () => {
  const { entries, links } = setUp('{');
  await links.forget(LINK);
  expect(entries.size).toBe(1);
  await expect(links.restore()).resolves.toBeUndefined();
  expect(entries.size).toBe(0);
});

test('a failing store holds nobody up', async () => {
  const { links, storage } = setUp(JSON.stringify(LINK));
  jest.spyOn(storage, 'setItem').mockRejectedValue(new Error('full'));
  await expect(links.remember({ ...LINK, at: NOW })).resolves.toBeUndefined();
  await expect(links.restore()).resolves.toEqual(LINK);
});
