import { readFileSync } from 'node:fs';
import { resolve } from 'node:path';

const { extract } = require('../../scripts/lib/testDependencies');

const dependencies = (file: string, code: string, named: string[] = []): string =>
  [...extract(code, resolve(__dirname, file), () => new Set(named))].join('\n');

test('a file depends on the kit modules that it names, and on what answers its requests', () => {
  const code = `
import { Button, type TabItem } from '@vemora/ui';
const ROOT = '/operations/marketplace-trust';
const run = () => get(path\`/operations/payroll/runs/\${runId}\`);
const appeals = () => get(\`\${ROOT}/listing-appeals?status=OPEN\`);
`;
  const found = dependencies('payroll.ts', code, ['@vemora/ui', './request']);
  expect(found).toMatch(/^\.\/request$/m);
  expect(found).toMatch(/components.Button\.tsx$/m);
  expect(found).toMatch(/areas.*payroll\.ts$/m);
  expect(found).toMatch(/areas.*listingAppeals\.ts$/m);
  // The last answers below the same root, at other addresses.
  expect(found).not.toMatch(/@vemora|Tabs|areas.*(risk|merchantEnforcement)/);
});

test('the test that calls every endpoint depends on all of them', () => {
  const file = '../api/endpoints.test.ts';
  const found = dependencies(file, readFileSync(resolve(__dirname, file), 'utf8'));
  expect(found).toMatch(/api.payroll.payroll\.ts$/m);
});

test('a route’s screen concerns no test of the routes', () => {
  const code = `import { a } from './a'; lazy('x', () => import('../../desks/x'), 'X');`;
  const read = jest.fn(() => new Set());
  extract(code, resolve(__dirname, '../shell/navigation/routes.ts'), read);
  expect(read).toHaveBeenCalledWith(expect.not.stringContaining('import('));
});
