import { deviceStorage } from '@vemora/ui';
import { keysOfWrite } from './unanswered';

const SENT_KEYS = 'vemora_ops_sent_keys';

test('what has arrived from another tab goes out with another key here', async () => {
  const unanswered = await keysOfWrite().keyFor('pay', 500);
  await expect(keysOfWrite().keyFor('pay', 500)).resolves.toBe(unanswered);
  // The other tab has sent the same, and taken its key off the device.
  await deviceStorage.setItem(SENT_KEYS, '{}');
  await expect(keysOfWrite().keyFor('pay', 500)).resolves.not.toBe(unanswered);
});

test('a key comes back also where the storage takes nothing', async () => {
  jest.spyOn(deviceStorage, 'setItem').mockRejectedValue(new Error('QuotaExceededError'));
  const keys = keysOfWrite();
  const key = await keys.keyFor('pay', 700);
  await expect(keysOfWrite().keyFor('pay', 700)).resolves.toBe(key);
  await keys.arrived();
  await expect(keysOfWrite().keyFor('pay', 700)).resolves.not.toBe(key);
});

/** The same device, with the page loaded once more. */
function reload() {
  let page!: typeof import('./unanswered');
  jest.isolateModules(() => {
    page = require('./unanswered');
  });
  return page;
}

test('right after an answer the same is another one, but not once the page was loaded again', async () => {
  const send = jest.fn(async () => 'added');
  const page = reload();
  await page.sendOnce('a note', send);
  await page.sendOnce('a note', send);
  const later = reload();
  await expect(later.sendOnce('a note', send)).rejects.toThrow(
    'The last one may have gone through',
  );
  // Who was told has checked.
  await later.sendOnce('a note', send);
  expect(send).toHaveBeenCalledTimes(3);
});
