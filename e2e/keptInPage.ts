import type { Page } from 'playwright-core';

/** Everything that the console has stored in the browser, as far as it can be read there. */
export function keptInPage(page: Page): Promise<string> {
  return page.evaluate(async () => {
    const texts = [JSON.stringify({ ...localStorage }), JSON.stringify({ ...sessionStorage })];
    for (const { name } of await indexedDB.databases()) {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name ?? '');
        opening.onsuccess = () => resolve(opening.result);
      });
      for (const store of database.objectStoreNames) {
        const values = await new Promise<unknown[]>((resolve) => {
          const reading = database.transaction(store).objectStore(store).getAll();
          reading.onsuccess = () => resolve(reading.result);
        });
        for (const value of values) {
          if (value instanceof CryptoKey && value.extractable) texts.push('a readable key');
          const { sealed } = value as { sealed?: ArrayBuffer };
          texts.push(sealed ? new TextDecoder().decode(sealed) : JSON.stringify(value));
        }
      }
    }
    return texts.join('\n');
  });
}
