/*
 * Runs the chat journal against a fake device, together with counting, sending for closed chats
 * and asking for a chat under a remembered id. Each test gets a fresh device, acts through handles
 * opened by chat id, and then reads back through `load` or lists the raw storage keys, so that a
 * leftover photo part or record shows up. Switching the account or turning sealing off in the
 * middle of a test shows which calls then refuse to work.
 */
import { captureChatStorage, getOfflineStorage, scopedKey } from '../../offline/offlineStorage';
import { fakeDevice } from '../../testing/fakeDevice';
import { openChatJournal } from './chatJournal';
import { countWaitingMessages } from './countWaitingMessages';
import { drainClosedChatJournals } from './drainClosedChatJournals';
import { registerOpenJournal } from './openJournals';
import type { OutboxMessage } from './outboxMessage';
import { recoverChatOpen } from './recoverChatOpen';

const NOT_SECURE = 'Secure chat storage is unavailable or the session changed.';
/**
 * Must equal `PART_LENGTH` in journalPhotos.ts: the tests rely on a text of this length filling
 * one part and one more character starting a second.
 */
const PART = 131_072;

let device: ReturnType<typeof fakeDevice>;
beforeEach(() => {
  device = fakeDevice();
});

/**
 * The type goes into the preview's data address, which is where `draftPhotosOf` reads it back, so
 * it decides whether the photo can be kept. Without a photo both lists are empty rather than
 * missing, as `load` gives them.
 */
const message = (cid: string, photo?: string, type = 'image/jpeg'): OutboxMessage => ({
  cid,
  body: `text of ${cid}`,
  createdAt: '2026-03-01T08:00:00.000Z',
  failed: false,
  photos: photo ? [{ dataBase64: photo }] : [],
  previews: photo ? [`data:${type};base64,${photo}`] : [],
});
const photo = (base64: string) => ({ base64, mediaType: 'image/png' });
const keys = () => device.storage.getAllKeys();
const photoKeys = async () => (await keys()).filter((key) => key.includes('photo'));
/**
 * Writes past the journal, to plant records under earlier keys or in a broken shape.
 */
const put = (kind: string, id: string, value: unknown) =>
  getOfflineStorage().setItem(scopedKey(kind, id), JSON.stringify(value));

test('a chat comes back as it was left: text, photos and waiting messages in their order', async () => {
  const large = `${'a'.repeat(PART)}b`;
  const before = openChatJournal('t1');
  // Not awaited: typing, saving and sending follow one another faster than the device writes.
  before.draft('first');
  before.saveDraftPhotos([photo('p1')]);
  // Its text differs from the draft 'first', so the draft and p1 stay until the calls below
  // replace them.
  before.enqueue(message('m1', large));
  before.enqueue(message('m2'));
  before.draft('next');
  // Waiting for the last call is enough, because all calls for one chat take turns on the same
  // key.
  await before.saveDraftPhotos([photo('p2'), photo('p3')]);

  // A new handle shares no state with the first, so all of this comes from storage. The four photo
  // keys checked below are two parts of m1 (131,073 characters) and one each for p2 and p3.
  expect(await openChatJournal('t1').load()).toEqual({
    draft: 'next',
    draftPhotos: [photo('p2'), photo('p3')],
    messages: [
      { ...message('m1', large), queued: true },
      { ...message('m2'), queued: true },
    ],
  });
  // The large photo takes two parts; nothing is left of the draft photo that went out before.
  expect(await photoKeys()).toHaveLength(4);

  // Drops m1 with its two parts and sets the draft in the same write; the empty save then clears
  // p2 and p3.
  await before.remove('m1', 'changed');
  await before.saveDraftPhotos([]);
  expect(await photoKeys()).toEqual([]);
  expect((await before.load()).draft).toBe('changed');
});

test('counts what waits in all chats of the account, and nothing else', async () => {
  await openChatJournal('t1').enqueue(message('m1'));
  await openChatJournal('t1').enqueue({ ...message('m2'), permanent: true });
  await openChatJournal('t2').enqueue(message('m3', 'p'));
  await openChatJournal('t3').draft('only begun');
  await openChatJournal('ai-request:staff:general').enqueue(message('m4'));
  await put('chat_journal_v1', 't4', { version: 2 });
  // Only m1 and m3 count. m2 is permanent, t3 holds just a draft, the `ai-request` chat is left
  // out, and the unreadable t4 adds 0 instead of failing the sum.
  expect(await countWaitingMessages()).toBe(2);
  device.signIn('brian');
  expect(await countWaitingMessages()).toBe(0);
});

test('an empty chat loads without writing anything', async () => {
  expect(await openChatJournal('t1').load()).toEqual({ draft: '', draftPhotos: [], messages: [] });
  // Reading writes only when it moves an earlier record, so merely looking at a chat leaves no key
  // behind.
  expect(await keys()).toEqual([]);
});

test('a message that is kept already changes nothing, not even the draft', async () => {
  const journal = openChatJournal('t1');
  await journal.enqueue(message('m1'));
  await journal.draft('typed since');
  // A known cid ends `enqueue` before photos are written or the draft is compared, so repeating
  // the call is harmless even with another text.
  await journal.enqueue({ ...message('m1'), body: 'other' });
  const { draft, messages } = await journal.load();
  expect([draft, messages.map(({ body }) => body)]).toEqual(['typed since', ['text of m1']]);
});

test('a message takes its own draft along, and not what another tab writes in the chat', async () => {
  const journal = openChatJournal('t1');
  // The draft is trimmed before it is compared with the body, so the outer spaces don't keep it
  // from being emptied.
  await journal.draft(' text of m1 ');
  await journal.enqueue(message('m1'));
  expect((await journal.load()).draft).toBe('');
  await journal.draft('of another tab');
  await journal.saveDraftPhotos([photo('p1')]);
  // 'of another tab' is not the text of m2, so both the draft and its photo stay.
  await journal.enqueue(message('m2'));
  expect(await journal.load()).toMatchObject({
    draft: 'of another tab',
    draftPhotos: [photo('p1')],
  });
});

test('a failure stays with its message, which then no longer counts as waiting', async () => {
  const journal = openChatJournal('t1');
  await journal.enqueue(message('m1'));
  // `queued` is worked out on loading from `failed` and `permanent`; setting `failed` alone turns
  // it false.
  await journal.fail('m1', { failed: true, reason: 'Refused' });
  expect((await journal.load()).messages).toMatchObject([
    { cid: 'm1', failed: true, reason: 'Refused', queued: false },
  ]);
});

test('a message whose photos cannot be kept leaves draft, photos and device as they were', async () => {
  const journal = openChatJournal('t1');
  await journal.draft('mine');
  await journal.saveDraftPhotos([photo('p1')]);
  const before = await keys();

  // `draftPhotosOf` knows only jpeg and png and gives an empty type here, which `writePhotos`
  // refuses before it stores a part.
  const unfit = message('m1', 'x'.repeat(PART), 'image/webp');
  await expect(journal.enqueue(unfit)).rejects.toThrow('Photo could not be saved.');
  const { setItem } = device.storage;
  const record = captureChatStorage('t1').key;
  // Two moments of failure: at the second part of the photo, when `writePhotos` removes the first,
  // and at the record, when both parts are stored and `writeNaming` removes them.
  for (const full of [':m2:0:1', record]) {
    device.storage.setItem = async (key, value) => {
      if (key.endsWith(full)) throw new Error('Disk full');
      await setItem(key, value);
    };
    // One character over a part, so that the key ending in `:m2:0:1` is really written.
    const large = message('m2', 'x'.repeat(PART + 1));
    await expect(journal.enqueue(large)).rejects.toThrow('Disk full');
  }
  // The record still can't be written here. p2 is removed again, and p1 survives because old draft
  // photos go only after the new record is stored.
  await expect(journal.saveDraftPhotos([photo('p2')])).rejects.toThrow('Disk full');
  device.storage.setItem = setItem;

  expect(await keys()).toEqual(before);
  expect(await journal.load()).toMatchObject({ draft: 'mine', draftPhotos: [photo('p1')] });
});

const waiting = ['m1', 'm2'].map((cid) => ({ ...message(cid), media: [] }));
// In the plain list, null is dropped and m1 loses its photo, since a converted message starts with
// no media. Both forms therefore load as the same two messages.
test.each([
  ['chat_outbox', [message('m1', 'photo'), message('m2'), null]],
  ['chat_journal_v1', { version: 1, draft: '', messages: waiting }],
])(
  'what earlier releases kept as %s moves, once, to where no id can be read',
  async (kind, kept) => {
    await put(kind, 'CUSTOMER-7', kept);
    const { messages } = await openChatJournal('CUSTOMER-7').load();
    expect(messages).toEqual([
      { ...message('m1'), queued: true },
      { ...message('m2'), queued: true },
    ]);
    // The earlier entry is gone, and the next load finds the record under the current key first.
    expect(await keys()).toEqual([captureChatStorage('CUSTOMER-7').key]);
    expect(String(await keys())).not.toContain('CUSTOMER-7');
    // Counting must still find the chat although no key shows its id any more.
    expect(await countWaitingMessages()).toBe(2);
  },
);

// In order: an unknown version, a missing draft, an object in place of a list, and a sound record
// whose photo part `gone:0` doesn't exist. The last one fails only when the photos are read.
test.each([
  ['chat_journal_v1', { version: 2, draft: '', messages: [] }, 'Saved chat could not be read.'],
  ['chat_journal_v1', { version: 1, messages: [] }, 'Saved chat could not be read.'],
  ['chat_outbox', { m1: {} }, 'Saved messages could not be read.'],
  [
    'chat_journal_v1',
    { version: 1, draft: '', draftMedia: [{ prefix: 'gone', parts: 1 }], messages: [] },
    'A saved photograph could not be read.',
  ],
])('%s with %j is refused', async (kind, value, reason) => {
  await put(kind, 't1', value);
  await expect(openChatJournal('t1').load()).rejects.toThrow(reason);
});

test('another account neither reads nor tidies up what the last one left', async () => {
  const journal = openChatJournal('t1');
  await journal.enqueue(message('m1', 'photo'));
  const before = await keys();
  device.signIn('brian');
  // The handle stays bound to the account it was opened under; a new one for the same id, as
  // below, sees the new account's empty chat.
  expect([journal.valid(), journal.secure()]).toEqual([false, false]);
  await expect(journal.load()).rejects.toThrow(NOT_SECURE);
  await expect(journal.remove('m1')).rejects.toThrow(NOT_SECURE);
  expect((await openChatJournal('t1').load()).messages).toEqual([]);
  expect(await keys()).toEqual(before);
});

test('without sealing nothing is kept', async () => {
  device.withoutSealing();
  const journal = openChatJournal('t1');
  // `valid` speaks only of the account, `secure` also of sealing. The read that comes before each
  // change already refuses, so nothing gets written.
  expect([journal.valid(), journal.secure()]).toEqual([true, false]);
  await expect(journal.draft('secret')).rejects.toThrow(NOT_SECURE);
  expect(await keys()).toEqual([]);
});

describe('asking for a chat', () => {
  // The scope is the same for every call, so the candidates compete for one remembered id.
  const ask = (candidate: string, run: (id: string) => Promise<string>) =>
    recoverChatOpen('support:Refund', candidate, run);
  const lost = async (id: string): Promise<string> => {
    throw new Error(`No answer to ${id}`);
  };

  test('repeats its first id until it succeeds, and then takes a new one', async () => {
    await expect(ask('id-1', lost)).rejects.toThrow('No answer to id-1');
    // id-1 was stored before the request ran, and its failure skipped the removal, so id-2 is
    // ignored. Success then forgets id-1, which lets id-3 through.
    expect(await ask('id-2', async (id) => id)).toBe('id-1');
    expect(await ask('id-3', async (id) => id)).toBe('id-3');
    expect(await keys()).toEqual([]);
  });

  test('ends with the account, and keeps its id', async () => {
    const signOut = async (id: string) => {
      device.signIn('brian');
      return id;
    };
    // The account changes while the request runs; the check after it throws before the id is
    // removed, so the first account finds it again.
    await expect(ask('id-1', signOut)).rejects.toThrow('Session changed. Open Chat again.');
    device.signIn('asha');
    expect(await ask('id-2', async (id) => id)).toBe('id-1');
  });

  test('works without sealed storage, unremembered', async () => {
    device.withoutSealing();
    await expect(ask('id-1', lost)).rejects.toThrow('No answer to id-1');
    // Nothing was stored for id-1, so each try goes out under its own candidate.
    expect(await ask('id-2', async (id) => id)).toBe('id-2');
  });
});

describe('sending for closed chats', () => {
  const always = () => true;
  const drain = (send: (id: string, message: OutboxMessage) => Promise<unknown>) =>
    drainClosedChatJournals(send, always, (error) => String(error).includes('refused'));
  // Gives every message left in the chat, failed ones included.
  const waiting = async (id: string) =>
    (await openChatJournal(id).load()).messages.map(({ cid }) => cid);

  test('sends what waits, each once, and leaves open chats and failed messages alone', async () => {
    await openChatJournal('open').enqueue(message('m1'));
    await openChatJournal('closed').enqueue(message('m2', 'photo'));
    // Lies between two waiting messages to show that a failed one is skipped and doesn't stop m4.
    await openChatJournal('closed').enqueue({ ...message('m3'), failed: true });
    await openChatJournal('closed').enqueue(message('m4'));
    await openChatJournal('ai-request:x:general').enqueue(message('m5'));
    const release = registerOpenJournal('open');
    const sent: string[] = [];
    const send = async (id: string, { cid }: OutboxMessage) => sent.push(`${id} ${cid}`);

    const [first, second] = await Promise.all([drain(send), drain(send)]);
    // The first run sets its flag before it awaits anything, so the second returns 0 at once and
    // nothing goes out twice.
    expect([first, second]).toEqual([2, 0]);
    expect(sent).toEqual(['closed m2', 'closed m4']);
    expect(await waiting('closed')).toEqual(['m3']);
    release();
    // Only m1 of the chat just released is left to go: m3 has failed and m5 lies in an
    // `ai-request` chat.
    expect(await drain(send)).toBe(1);
  });

  test('a failure ends its chat only, and a refusal is kept for the person to see', async () => {
    for (const id of ['a', 'b', 'c']) {
      await openChatJournal(id).enqueue(message(`${id}1`));
      await openChatJournal(id).enqueue(message(`${id}2`));
    }
    const send = async (id: string) => {
      if (id === 'a') throw new Error('refused');
      if (id === 'b') throw new Error('no connection');
    };
    // Both messages of c go out. In a, the refusal marks a1 and ends the chat with a2 untried; in
    // b, the lost connection writes nothing, so both messages wait for the next run.
    expect(await drain(send)).toBe(2);
    expect((await openChatJournal('a').load()).messages).toMatchObject([
      { permanent: true, reason: 'Message not sent. Open the chat to review it.' },
      { queued: true },
    ]);
    expect((await openChatJournal('b').load()).messages).toMatchObject([
      { queued: true },
      { queued: true },
    ]);
    expect(await waiting('c')).toEqual([]);
  });
});
