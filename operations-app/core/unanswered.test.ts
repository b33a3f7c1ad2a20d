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
