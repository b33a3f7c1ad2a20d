import { deviceStorage } from '@vemora/ui';

afterEach(() => jest.restoreAllMocks());

/** The same device, with the page loaded once more. */
function reload() {
  let page!: typeof import('./unanswered') & typeof import('./apiError');
  jest.isolateModules(() => {
    page = { ...require('./unanswered'), ...require('./apiError') };
  });
  return page;
}

const TOLD = 'The last one may have gone through';

/** Sends a payment whose answer is lost. */
async function lose(page: ReturnType<typeof reload>, content: unknown, key?: string) {
  const { sendOnce, ApiError } = page;
  const failure = new ApiError(504, 'No answer.');
  await expect(sendOnce(content, () => Promise.reject(failure), key)).rejects.toBe(failure);
  return failure;
}

test.each(['in the same page', 'after a reload', 'where the storage takes nothing'])(
  'after a lost answer its worker is told once, %s',
  async (where) => {
    if (where.endsWith('nothing'))
      jest.spyOn(deviceStorage, 'setItem').mockRejectedValue(new Error('QuotaExceededError'));
    const send = jest.fn(async () => 'paid');
    const content = [where, 500];
    const before = reload();
    await lose(before, content);
    const page = where === 'after a reload' ? reload() : before;
    await page.sendOnce([where, 600], send);
    await expect(page.sendOnce(content, send)).rejects.toThrow(TOLD);
    expect(send).toHaveBeenCalledTimes(1);
    // Who was told has checked. After an answer the same is another one.
    await page.sendOnce(content, send);
    await page.sendOnce(content, send);
    expect(send).toHaveBeenCalledTimes(3);
  },
);

test('what the service knows by its key goes out again at once, and a corrected one does not', async () => {
  const page = reload();
  const send = jest.fn(async () => 'paid');
  await lose(page, 'transfer', 'first');
  await page.sendOnce('transfer', send, 'first');
  await lose(page, 'transfer', 'second');
  await expect(page.sendOnce('transfer', send, 'corrected')).rejects.toThrow(TOLD);
  expect(send).toHaveBeenCalledTimes(1);
});

test('nobody is told of what was refused, or told twice', async () => {
  const page = reload();
  const refused = () => Promise.reject(new page.ApiError(409, 'No.'));
  await expect(page.sendOnce('a note', refused)).rejects.toThrow('No.');
  const failure = await lose(page, 'a note');
  await page.isTold(failure);
  await expect(page.sendOnce('a note', async () => 'added')).resolves.toBe('added');
});
