import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import { PHONE, useConsole } from '../browser';
import { faults, walkEveryDesk } from './accessibility';

walkEveryDesk(PHONE);

describe('the menu', () => {
  const vemora = useConsole(PHONE);

  test('is a dialog with a name', async () => {
    await vemora.startWorkAs('Samuel Lubega');
    await vemora.page.getByRole('button', { name: 'Open menu' }).click();
    await vemora.page.getByRole('dialog', { name: 'Menu' }).waitFor();
    assert.deepEqual(await faults(vemora.page), []);
  });
});
