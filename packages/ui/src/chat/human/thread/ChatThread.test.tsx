import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { setOnline } from '../../../offline/networkMonitor';
import { photoPicker } from '../../../platform/photoPicker';
import { callsTo, fakeChat } from '../../../testing/fakeChat';
import { fakeDevice } from '../../../testing/fakeDevice';
import { heldAnswer } from '../../../testing/heldAnswer';
import { refusal } from '../../../testing/refusal';
import {
  button,
  connect,
  gone,
  passTime,
  press,
  see,
  settle,
  show,
} from '../../../testing/screenSteps';
import { openChatJournal } from '../../journal/chatJournal';
import { ChatThread, type ChatThreadProps } from './ChatThread';

let device: ReturnType<typeof fakeDevice>;
beforeEach(() => {
  device = fakeDevice();
});
afterEach(() => connect(true));

const NOT_SAVED =
  'This phone could not save the message. Your text and photos are still here. Free some storage and try again.';

/** What the device has kept of the chat. */
async function kept() {
  const { load } = openChatJournal('t1');
  const saved: Awaited<ReturnType<typeof load>>[] = [];
  await settle(async () => saved.push(await load()));
  return saved[0];
}

const composer = () => screen.getByLabelText('Message');
const write = (text: string) => fireEvent.changeText(composer(), text);
const send = async (text?: string) => {
  if (text !== undefined) write(text);
  await press('Send');
};
async function open(chat: ReturnType<typeof fakeChat>, props: Partial<ChatThreadProps> = {}) {
  const view = show(<ChatThread api={chat.api} threadId="t1" onBack={() => {}} {...props} />);
  // The first test also loads the toolkit.
  await waitFor(() => expect(composer()).toBeEnabled(), { timeout: 5000 });
  return view;
}

test('a message goes out once, and never leaves the screen on its way', async () => {
  const chat = fakeChat();
  await open(chat);
  chat.reading = 'no connection';
  await send('  Where are you?  ');
  // Delivered, but the read that would show it among the others fails.
  await see('Sent');
  expect(screen.getByText('Where are you?')).toBeOnTheScreen();
  expect(composer()).toHaveDisplayValue('');

  chat.reading = 'fine';
  await send('Hello?');
  await waitFor(() => expect(callsTo(chat, 'read').length).toBeGreaterThan(1));
  expect(screen.getAllByText('Where are you?')).toHaveLength(1);
  expect(chat.delivered()).toEqual(['Where are you?', 'Hello?']);
  expect((await kept())?.messages).toEqual([]);
});

test('short messages follow each other, also for who leaves before the first one has arrived', async () => {
  const chat = fakeChat();
  const { answer, give } = heldAnswer<void>();
  const toService = chat.api.send;
  chat.api.send = (...message) => answer.then(() => toService(...message));
  await open(chat);
  await send('Yes');
  await send('It is late');
  expect(composer()).toHaveDisplayValue('');
  screen.unmount();
  await settle(() => give());
  await waitFor(() => expect(chat.delivered()).toEqual(['Yes', 'It is late']));
  expect(chat.ids).toHaveLength(2);
});

test('who leaves a chat and comes back finds its messages on their way, in their order', async () => {
  const chat = fakeChat();
  const { answer, give } = heldAnswer<void>();
  const toService = chat.api.send;
  chat.api.send = async (...message) => {
    if (message[1] === 'Yes') await answer;
    return toService(...message);
  };
  const { unmount } = await open(chat);
  await send('Yes');
  await send('It is late');
  unmount();
  await open(chat);
  expect(screen.getAllByText('Sending')).toHaveLength(2);
  await send('Come tomorrow');
  await settle(() => give());
  await waitFor(() => expect(chat.delivered()).toEqual(['Yes', 'It is late', 'Come tomorrow']));
  await gone('Sending');
  expect(chat.ids).toHaveLength(3);
});

test('what was written behind a message that fails waits for its writer, who may have left', async () => {
  const chat = fakeChat();
  const { answer, give } = heldAnswer<void>();
  const toService = chat.api.send;
  chat.api.send = async () => {
    // Only this once.
    chat.api.send = toService;
    await answer;
    throw refusal(503);
  };
  const onNotSent = jest.fn();
  const { unmount } = await open(chat, { onNotSent });
  await send('Do not close the shop today.');
  await send('Only tomorrow.');
  unmount();
  await settle(() => give());
  expect(onNotSent.mock.calls).toEqual([[refusal(503)]]);

  await open(chat);
  expect(screen.getAllByText('Not sent')).toHaveLength(2);
  await send('Good morning');
  // The newest stands first.
  await press('Retry', -1);
  await press('Retry');
  expect(chat.delivered()).toEqual([
    'Good morning',
    'Do not close the shop today.',
    'Only tomorrow.',
  ]);
});

test('a lost answer is retried under the same id, so the message arrives once', async () => {
  const chat = fakeChat();
  await open(chat);
  chat.sending = 'answers get lost';
  await send('On my way');
  await see('May have arrived');
  await see(/^No answer came, so this message may have arrived\. Trying again is safe/);
  expect(screen.queryByText('Not sent')).not.toBeOnTheScreen();

  chat.sending = 'fine';
  await press('Retry');
  await gone('May have arrived');
  expect(chat.delivered()).toEqual(['On my way']);
  expect(new Set(chat.ids).size).toBe(1);
  expect(chat.ids).toHaveLength(2);
});

test('what is written offline waits, survives a restart, and goes out in order after a fresh read', async () => {
  const chat = fakeChat();
  const { unmount } = await open(chat);
  await connect(false);
  await see(/^Offline: save your message/);
  await send('One');
  await send('Two');
  expect(screen.getAllByText('Waiting for connection')).toHaveLength(2);
  write('Half a tho');
  unmount();
  const saved = (await kept())?.messages.map(({ cid }) => cid);

  chat.reading = 'no connection';
  show(<ChatThread api={chat.api} threadId="t1" onBack={() => {}} />);
  await see('Conversation unavailable');
  chat.reading = 'fine';
  await press('Try again');
  expect(composer()).toHaveDisplayValue('Half a tho');
  chat.calls.length = 0;
  await connect(true);
  await waitFor(() => expect(chat.delivered()).toEqual(['One', 'Two']));
  expect(chat.calls.filter((call) => !call.startsWith('mark')).slice(0, 2)).toEqual([
    'read',
    'send One',
  ]);
  expect(chat.ids).toEqual(saved);
  await gone('Waiting for connection');
});

test.each([
  [409, 'Remove not sent', 'Retry'],
  [429, 'Retry', 'Remove not sent'],
  [503, 'Retry', 'Remove not sent'],
])('a message refused with %d offers "%s"', async (status, offered, absent) => {
  const chat = fakeChat();
  await open(chat);
  chat.sending = refusal(status);
  await send('Hello');
  await see(`Refused with ${status}`);
  expect(screen.queryByRole('button', { name: absent })).not.toBeOnTheScreen();
  chat.sending = 'fine';
  await press(offered);
  await gone('Not sent');
  expect((await kept())?.messages).toEqual([]);
});

test('only a refusal takes an open conversation away, and the draft comes back with it', async () => {
  const chat = fakeChat();
  const { readAgain } = await open(chat);
  write('Still typing');
  for (const trouble of ['no connection', refusal(502)] as const) {
    chat.reading = trouble;
    await readAgain();
    expect(composer()).toHaveDisplayValue('Still typing');
    await see('Could not refresh this chat.');
  }
  chat.reading = refusal(403);
  await readAgain();
  await see('Conversation unavailable');
  expect(screen.getByText('Refused with 403')).toBeOnTheScreen();
  chat.reading = 'fine';
  await press('Try again');
  expect(composer()).toHaveDisplayValue('Still typing');
});

test('a message that the device cannot keep is held back, and retried under its first id', async () => {
  const chat = fakeChat();
  await open(chat);
  const { setItem } = device.storage;
  write('Important');
  device.storage.setItem = () => Promise.reject(new Error('Disk full'));
  await send();
  await see(NOT_SAVED);
  expect(composer()).toBeDisabled();
  expect(composer()).toHaveDisplayValue('Important');
  await press('Retry saving message');
  expect(chat.ids).toEqual([]);

  device.storage.setItem = setItem;
  await press('Retry saving message');
  await waitFor(() => expect(chat.delivered()).toEqual(['Important']));
  await gone(NOT_SAVED);
  expect(composer()).toHaveDisplayValue('');
});

test('a delivered message that cannot be tidied away is sent again under its id at the next opening', async () => {
  const chat = fakeChat();
  const { unmount } = await open(chat);
  const { send: sendNow } = chat.api;
  const { setItem } = device.storage;
  chat.api.send = async (...message) => {
    await sendNow(...message);
    device.storage.setItem = () => Promise.reject(new Error('Disk full'));
  };
  await send('Once');
  await see(/^Message sent. Device cleanup failed/);
  device.storage.setItem = setItem;
  chat.api.send = sendNow;
  unmount();
  await open(chat);
  await waitFor(() => expect(chat.ids).toHaveLength(2));
  expect(new Set(chat.ids).size).toBe(1);
  expect(chat.delivered()).toEqual(['Once']);
});

test('without secure storage, messages leave at once or not at all', async () => {
  device.withoutSealing();
  const chat = fakeChat();
  await open(chat);
  await see(/^Secure storage is unavailable. Send while connected/);
  await send('Now');
  expect(chat.delivered()).toEqual(['Now']);
  await connect(false);
  await send('Later');
  await see(/^Secure storage is unavailable. Your message is still here/);
  expect(composer()).toHaveDisplayValue('Later');
});

test('saved messages that cannot be opened lock the chat until they can', async () => {
  const chat = fakeChat();
  const { getItem } = device.storage;
  device.storage.getItem = () => Promise.reject(new Error('Busy'));
  show(<ChatThread api={chat.api} threadId="t1" onBack={() => {}} />);
  await see('Saved messages could not be opened. Try again before sending.');
  expect(composer()).toBeDisabled();
  device.storage.getItem = getItem;
  await press('Retry saved messages');
  await waitFor(() => expect(composer()).toBeEnabled());
});

test('photos go with their message, wait with it, and only where the chat takes them', async () => {
  const chat = fakeChat();
  const { unmount, readAgain } = await open(chat);
  await press('Add a photo');
  await press('Add a photo');
  await press('Remove photo 1');
  chat.thread = { photos: { allowed: false, locked_reason: 'After the first order.' } };
  await readAgain();
  await see('After the first order.');
  await send();
  await see('Photos cannot be sent in this chat right now.');
  unmount();

  chat.thread = {};
  await open(chat);
  expect(screen.getByLabelText('Photo 1 to send')).toBeOnTheScreen();
  chat.sending = refusal(422, undefined, { error_code: 'CHAT_PHOTO_SCAN_UNAVAILABLE' });
  await send();
  await see('Photo check unavailable. Try again later.');
  expect(screen.getByLabelText('Photo 1 not sent')).toBeOnTheScreen();
  expect(screen.queryByLabelText('Photo 1 to send')).not.toBeOnTheScreen();
  expect(photoPicker.pick).toHaveBeenCalledWith('library', 0.4);
});

test('a photo whose address has ended gets a new one, without reading the chat again', async () => {
  const chat = fakeChat();
  const photo = { photo_id: 'p1', url: 'https://files.test/old' };
  chat.thread = {
    messages: [
      { message_id: 's1', mine: false, body: '', created_at: '2026-03-01', photos: [photo] },
    ],
  };
  chat.api.refreshPhoto = async (_id, photoId) => ({
    photo_id: photoId,
    url: 'https://files.test/new',
  });
  await open(chat);
  fireEvent.press(screen.getByLabelText('Photo 1 of 1. Open'));
  const fullSize = () => screen.getByLabelText('Photo, full size');
  fireEvent(fullSize(), 'error');
  await press('Reload photo');
  expect(fullSize()).toHaveProp('source', { uri: 'https://files.test/new' });
  expect(callsTo(chat, 'read')).toHaveLength(1);
});

test('a chat without a photo gate takes no photos at all', async () => {
  const chat = fakeChat();
  chat.thread = { photos: undefined };
  await open(chat);
  expect(screen.queryByLabelText(/photo/i)).not.toBeOnTheScreen();
});

test('a chat that may only be read keeps its messages, sends nothing and still marks what was seen', async () => {
  await openChatJournal('t1').enqueue({ cid: 'm-1', body: 'Waiting', createdAt: '2026-03-01' });
  const chat = fakeChat();
  chat.thread = { access: 'READ_ONLY', access_note: 'This order is closed.' };
  show(<ChatThread api={chat.api} threadId="t1" onBack={() => {}} />);
  await see('This order is closed.');
  await see('Waiting');
  expect(screen.queryByLabelText('Message')).not.toBeOnTheScreen();
  expect(chat.calls).toEqual(['read', 'mark 08:00']);
});

test('each newest message is marked as read once', async () => {
  const chat = fakeChat();
  const { readAgain } = await open(chat);
  await readAgain();
  chat.arrive('Are you there?');
  await readAgain();
  await readAgain();
  expect(callsTo(chat, 'mark')).toEqual(['mark 08:00', 'mark 08:01']);
  await connect(false);
  chat.arrive('Hello?');
  await readAgain();
  expect(callsTo(chat, 'mark')).toHaveLength(2);
});

test.each([
  ['OPEN', 15_000],
  ['READ_ONLY', 60_000],
])('a chat with access "%s" is read every %d ms, but not offline', async (access, interval) => {
  jest.useFakeTimers();
  const chat = fakeChat();
  chat.thread = { access };
  show(<ChatThread api={chat.api} threadId="t1" onBack={() => {}} />);
  await passTime(10);
  const reads = () => callsTo(chat, 'read').length;
  expect(reads()).toBe(1);
  await passTime(interval - 1000);
  expect(reads()).toBe(1);
  await passTime(1000);
  expect(reads()).toBe(2);
  await act(async () => setOnline(false));
  await passTime(2 * interval);
  expect(reads()).toBe(2);
  jest.useRealTimers();
});

describe('older messages', () => {
  const many = () =>
    fakeChat(['Text 0', 'Text 1', 'Text 2', 'Text 3', 'Text 4', 'Text 5', 'Text 6']);
  const loadOlder = () => press('Load earlier messages');
  /** The numbers of the texts, newest first, as they stand on screen. */
  const shown = () =>
    screen.queryAllByText(/^Text /).map((text) => Number(text.props.children.slice(5)));

  test('join on, and stay while new ones push the newest page along', async () => {
    const chat = many();
    const { readAgain } = await open(chat);
    expect(shown()).toEqual([6, 5, 4]);
    await loadOlder();
    chat.arrive('Text 7');
    chat.arrive('Text 8');
    await readAgain();
    expect(shown()).toEqual([8, 7, 6, 5, 4, 3, 2, 1]);
    await loadOlder();
    expect(screen.queryByText('Load earlier messages')).not.toBeOnTheScreen();
    expect(callsTo(chat, 'page')).toEqual(['page 4', 'page 1']);
  });

  test('have no gap, whatever arrives while they are on their way', async () => {
    const chat = many();
    const { readAgain } = await open(chat);
    const { thread } = chat.api;
    const { answer, give: arrive } = heldAnswer<void>();
    chat.api.thread = async (id, options) => {
      const page = await thread(id, options);
      if (options) await answer;
      return page;
    };
    await loadOlder();
    chat.arrive('Text 7');
    await readAgain();
    await settle(() => arrive());
    expect(shown()).toEqual([7, 6, 5, 4, 3, 2, 1]);
  });

  test('are given up when nothing joins them to the newest ones any more', async () => {
    const chat = many();
    const { readAgain } = await open(chat);
    await loadOlder();
    for (const text of ['Text 7', 'Text 8', 'Text 9']) chat.arrive(text);
    await readAgain();
    expect(shown()).toEqual([9, 8, 7]);
  });

  test('start again when the history has changed meanwhile', async () => {
    const chat = many();
    await open(chat);
    chat.thread = { history_after: '2026-03-01T08:04:30.000Z' };
    await loadOlder();
    await waitFor(() => expect(callsTo(chat, 'read')).toHaveLength(2));
    expect(shown()).toEqual([6, 5, 4]);
  });

  test('can be asked for again after a failure', async () => {
    const chat = many();
    await open(chat);
    chat.reading = 'no connection';
    await loadOlder();
    await see('Earlier messages could not load. Try again.');
    chat.reading = 'fine';
    await loadOlder();
    await gone('Earlier messages could not load. Try again.');
  });
});

describe('in simple mode', () => {
  test('a message that the policy held back can be changed and sent anew', async () => {
    const chat = fakeChat();
    chat.thread = { blocked_notice: 'Keep payments in Vemora.' };
    await open(chat, { simple: true });
    chat.sending = refusal(403, undefined, { reason: 'MESSAGE_NOT_SENT', error: 'Held back' });
    await send('Pay me directly');
    await see('Keep payments in Vemora.');
    await press('Edit message');
    expect(composer()).toHaveDisplayValue('Pay me directly');
    expect(screen.queryByText('Not sent')).not.toBeOnTheScreen();
    expect(await kept()).toMatchObject({
      draft: 'Pay me directly',
      messages: [],
    });
  });

  test('details that a reply leaves open must be filled in', async () => {
    const chat = fakeChat();
    await open(chat, { simple: true });
    write('Where is [ORDER NUMBER]?');
    await see(/^Fill in the missing order number or store name/);
    expect(button('Send')).toBeDisabled();
  });
});

test('a chat with unsent messages is not deleted', async () => {
  const chat = fakeChat();
  const remove = jest.fn(async () => {});
  const onBack = jest.fn();
  chat.api.remove = remove;
  await open(chat, { onBack });
  await connect(false);
  await send('Wait');
  await press('Delete this chat for me only');
  await see('Finish or review your unsent messages before deleting this chat.');
  await connect(true);
  await gone('Waiting for connection');
  await press('Delete this chat for me only');
  expect(remove).not.toHaveBeenCalled();
  await press('Delete for me');
  expect(remove).toHaveBeenCalledWith('t1');
  expect(onBack).toHaveBeenCalledTimes(1);
});

test('another account sees nothing of an open chat', async () => {
  const chat = fakeChat();
  const { readAgain } = await open(chat);
  device.signIn('brian');
  chat.arrive('News');
  await readAgain();
  await see('Session changed');
  expect(screen.queryByText('Good morning')).not.toBeOnTheScreen();
});
