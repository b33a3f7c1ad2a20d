const { extract } = require('../../scripts/lib/testDependencies');

test('a file depends on the kit modules that it names, and on what answers its requests', () => {
  const code = `
    import { Button, type TabItem } from '@vemora/ui';
    const runs = () => get(path\`/operations/payroll/runs/\${runId}\`);
  `;
  const found = [...extract(code, 'payroll.ts', () => new Set(['@vemora/ui', './request']))];
  expect(found).toEqual(
    expect.arrayContaining([
      './request',
      expect.stringMatching(/components.Button\.tsx$/),
      expect.stringMatching(/sandbox.src.areas.*payroll\.ts$/),
    ]),
  );
  expect(found.join()).not.toMatch(/@vemora|Tabs|areas.*risk/);
});
