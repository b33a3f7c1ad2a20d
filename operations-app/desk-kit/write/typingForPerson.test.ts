import { memoryStore } from '../../../packages/ui/src/offline/memoryStore';

const device = memoryStore();

function openTab() {
  let tab!: typeof import('./typingForPerson');
  jest.isolateModules(() => {
    require('../../../packages/ui/src/offline/offlineStorage').configureOfflineStorage({
      storage: device,
      app: 'shop',
      scope: () => 'amina',
    });
    tab = require('./typingForPerson');
  });
  return {
    leave: (form: string, typed: string) => tab.keepForPerson(tab.typingsOfPerson(), form, typed),
    open: async (form: string) => {
      const restore = jest.fn();
      tab.giveBack(form, restore);
      await new Promise((resolve) => setTimeout(resolve, 20));
      return restore.mock.calls.flat();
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
