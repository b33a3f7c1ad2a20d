import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { run } from './run.mjs';

const INSTALLED_MARK = 'node_modules/.installed-lock';

/** Installs the packages where they are missing or the lock file has changed since. */
export async function ensurePackages() {
  const wanted = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex');
  if (existsSync(INSTALLED_MARK) && readFileSync(INSTALLED_MARK, 'utf8') === wanted) return;
  console.log('Installing packages…');
  const how = existsSync('node_modules') ? 'install' : 'ci';
  const { code } = await run('npm', [how, '--no-audit', '--no-fund'], { show: true });
  if (code !== 0) throw new Error('The packages could not be installed; see above.');
  writeFileSync(INSTALLED_MARK, wanted);
}
