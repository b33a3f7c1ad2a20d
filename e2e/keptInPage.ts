/** A page of any engine. What is handed to it runs there, and knows nothing of the test. */
export interface AnyPage {
  evaluate(read: () => Promise<string>): Promise<string>;
  waitForFunction(isSo: () => boolean): Promise<unknown>;
  waitForTimeout(milliseconds: number): Promise<void>;
}

/** Everything that the console has stored in the browser, as far as it can be read there. */
export function keptInPage(page: AnyPage): Promise<string> {
  return page.evaluate(async () => {
    const texts = [JSON.stringify({ ...localStorage }), JSON.stringify({ ...sessionStorage })];
    for (const { name } of await indexedDB.databases()) {
      const database = await new Promise<IDBDatabase>((resolve) => {
        const opening = indexedDB.open(name ?? '');
        opening.onsuccess = () => resolve(opening.result);
      });
      for (const store of database.objectStoreNames) {
        const all = database.transaction(store).objectStore(store);
        const readings = [all.getAllKeys(), all.getAll()] as IDBRequest<unknown[]>[];
        const [keys, values = []] = await Promise.all(
          readings.map(
            (reading) =>
              new Promise<unknown[]>((resolve) => {
                reading.onsuccess = () => resolve(reading.result);
              }),
          ),
        );
        texts.push(JSON.stringify(keys));
        for (const value of values) {
          if (value instanceof CryptoKey && value.extractable) texts.push('a readable key');
          const { sealed } = Object(value) as { sealed?: ArrayBuffer };
          texts.push(sealed ? new TextDecoder().decode(sealed) : JSON.stringify(value));
        }
      }
    }
    return texts.join('\n');
  });
}

/** Waits until something is stored under a name. A page that is left earlier loses it. */
export async function untilKept(page: AnyPage, name: string): Promise<void> {
  for (let tries = 0; tries < 600; tries++) {
    if ((await keptInPage(page)).includes(name)) return;
    await page.waitForTimeout(50);
  }
  throw new Error(`The page has not stored "${name}".`);
}

/** Waits until the page's sign-in would outlive a reload: its mark of being signed out goes last. */
export async function untilSignInKept(page: AnyPage): Promise<void> {
  await untilKept(page, 'entry:vemora_ops_session');
  await page.waitForFunction(() => !('vemora_ops_session.signed-out' in localStorage));
}
