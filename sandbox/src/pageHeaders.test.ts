import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { PAGE_HEADERS } from './pageHeaders';

test('whoever serves the console is told the headers that the browser tests run under', () => {
  const guide = readFileSync(join(__dirname, '../../README.md'), 'utf8');
  const lines = Object.entries(PAGE_HEADERS).map(([name, value]) => `${name}: ${value}`);
  expect(guide).toContain(`\n${lines.join('\n')}\n`);
});
