import { resolve } from 'node:path';

const { extract } = require('../../scripts/lib/testDependencies');

test('endpoints depend on what answers them, and each file on the kit modules that it names', () => {
  const code = `
import {
  Button,
  type TabItem,
} from '@vemora/ui';`;
  const imports = () => new Set(['@vemora/ui', '../request']);
  const found = [...extract(code, resolve(__dirname, '../api/payroll/payroll.ts'), imports)];
  expect(found).toEqual(
    expect.arrayContaining([
      '../request',
      expect.stringMatching(/components.Button\.tsx$/),
      expect.stringMatching(/areas.payroll.payroll\.ts$/),
    ]),
  );
  expect(found.join()).not.toMatch(/@vemora|Tabs|areas.orders/);
});
