// Runs the browser tests, as many at once as this machine can carry. Those that walk through the whole console
// take longest, so they begin.
import { readdirSync } from 'node:fs';
import { availableParallelism, freemem } from 'node:os';
import { join } from 'node:path';
import { run } from 'node:test';
import { spec } from 'node:test/reporters';

/** What a test file takes: a browser with its pages, and the sandbox that answers them. */
const PROCESSORS = 1.5;
const MEMORY = 1.5 * 2 ** 30;

const testsIn = (folder) =>
  readdirSync(folder)
    .filter((name) => name.endsWith('.test.ts'))
    .map((name) => join(folder, name));

const carried = Math.min(availableParallelism() / PROCESSORS, freemem() / MEMORY);
run({
  files: [...testsIn('e2e/walks'), ...testsIn('e2e')],
  concurrency: Math.max(1, Math.floor(carried)),
})
  .on('test:fail', () => {
    process.exitCode = 1;
  })
  .compose(spec)
  .pipe(process.stdout);
