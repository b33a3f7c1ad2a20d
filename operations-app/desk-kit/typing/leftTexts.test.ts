import { memoryStore } from '../../../packages/ui/src/offline/memoryStore';

const device = memoryStore();

function openTab() {
  let tab!: typeof import('./leftTexts');
  jest.isolateModules(() => {
    require('../../../packages/ui/src/offline/offlineStorage').configureOfflineStorage({
      storage: device,
      app: 'shop',
      scope: () => 'amina',
    });
    tab = require('./leftTexts');
  });
  return {
    note: (form: string, typed?: string) =>
      tab.noteText(tab.textsOfPerson(), form, typed ? { typed: { typed } } : undefined),
    leave: (form: string, typed: string) =>
      tab.leaveText(
        tab.textsOfPerson(),
        form,
        { typed: { typed } },
        { inEveryTab: true, onDevice: true },
      ),
    open: async (form: string) => {
      const texts: unknown[] = [];
      const close = tab.takeTextAt(tab.textsOfPerson(), form, ({ typed }) => {
        texts.push(...Object.values(typed));
        return true;
      });
      await new Promise((resolve) => setTimeout(resolve, 20));
      close();
      return texts;
    },
  };
}

test('a sign-in that ends in two tabs at once leaves what stood typed in each, to be given back once', async () => {
  const [one, other] = [openTab(), openTab()];
  await Promise.all([one.open('elsewhere'), other.open('elsewhere')]);
  one.leave('refund', 'Never packed');
  await one.open('elsewhere');
  other.leave('return', 'Broken');
  await other.open('elsewhere');

  const later = openTab();
  expect(await later.open('refund')).toEqual(['Never packed']);
  expect(await later.open('return')).toEqual(['Broken']);
  expect(await openTab().open('return')).toEqual([]);
});

test('what stands typed is back after the page was loaded again, unless it was sent', async () => {
  const tab = openTab();
  for (const text of ['ring', 'ring twice']) tab.note('note', text);
  tab.note('reply', 'Here you are.');
  // Another form at the same place has a text of its own.
  expect(await tab.open('note')).toEqual([]);
  tab.note('reply');
  expect(await openTab().open('note')).toEqual(['ring twice']);
  expect(await openTab().open('reply')).toEqual([]);
});
