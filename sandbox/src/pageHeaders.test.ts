import { createHash } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { cacheControl, PAGE_HEADERS } from './pageHeaders';
import { SERVICE_PATHS } from './servicePaths';

const read = (path: string) => readFileSync(join(__dirname, '../..', path), 'utf8');

test('whoever serves the console is told the headers that the browser tests run under', () => {
  const guide = read('README.md');
  const lines = Object.entries(PAGE_HEADERS).map(([name, value]) => `${name}: ${value}`);
  expect(guide).toContain(`\n${lines.join('\n')}\n`);
  for (const path of ['/', '/_expo/static/js/web/index-1.js'])
    expect(guide).toContain(`\`Cache-Control: ${cacheControl(path)}\``);
});

test('and what to pass on to a service at the same address', () => {
  const guide = read('README.md');
  for (const path of SERVICE_PATHS) expect(guide).toContain(`\`${path}\``);
});

test("they let the page's own styles in", () => {
  const page = read('operations-app/public/index.html');
  const hashes = [...page.matchAll(/<style>(.*?)<\/style>/gs)].map(
    ([, style = '']) => `'sha256-${createHash('sha256').update(style).digest('base64')}'`,
  );
  expect(PAGE_HEADERS['Content-Security-Policy']).toContain(`style-src ${hashes.join(' ')} `);
});
