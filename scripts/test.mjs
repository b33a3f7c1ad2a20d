// Runs every check. After one that failed only the unit tests still follow, which take less long than the rest.
// `npm test -- unit` runs only the named ones, and `npm test -- changed` the quick ones, with the unit tests of what
// differs from the last commit.
import { existsSync, mkdirSync, readFileSync, rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { bundle } from './lib/bundle.mjs';
import { ensureChromium } from './lib/chromium.mjs';
import { ensurePackages } from './lib/packages.mjs';
import { run } from './lib/run.mjs';
import { ensureSafariEngine } from './lib/safariEngine.mjs';

const CACHE = resolve('.cache');
const WEB = resolve(CACHE, 'web');
const PHONES = resolve(CACHE, 'phones');
/** The tested page is served by the sandbox itself, which also draws its maps. */
const SANDBOX_SETTINGS = { EXPO_PUBLIC_MAP_TILES: '/sandbox/tiles/{z}/{x}/{y}' };
/** Where requests would go if the tests didn't take them to a sandbox of their own. */
const PHONE_SETTINGS = { EXPO_PUBLIC_PRODUCTION_ADDRESS: 'http://service.test' };
const UNIT_REPORT = resolve(CACHE, 'unit.json');

const counts = { passed: 0, failed: 0 };

/** Counts what Node's test runner says. */
function tested(result) {
  counts.passed += Number(/ pass (\d+)/.exec(result.output)?.[1] ?? 0);
  counts.failed += Number(/ fail (\d+)/.exec(result.output)?.[1] ?? 0);
  return result;
}

/** Without `npx`, which takes a second to find it. */
const tool = (name, ...parameters) => run(`node_modules/.bin/${name}`, parameters);

const CHECKS = {
  types: () => tool('tsc', '-p', '.'),
  lint: () => tool('biome', 'check', '--colors=off', '--diagnostic-level=warn', '.'),
  missing: () => run('node', ['scripts/lint/missingValues.mjs']),
  lists: () => run('node', ['scripts/answerLists.mjs']),
  async unit() {
    rmSync(UNIT_REPORT, { force: true });
    const result = await tool(
      'jest',
      '--ci',
      '--json',
      `--outputFile=${UNIT_REPORT}`,
      ...concerned,
    );
    // A runner that fails to start writes no report; its output says why.
    if (existsSync(UNIT_REPORT)) {
      const report = JSON.parse(readFileSync(UNIT_REPORT, 'utf8'));
      counts.passed += report.numPassedTests;
      counts.failed += report.numFailedTests;
    }
    // The report is also printed at the end of the output; the part before it is for people.
    return { ...result, output: result.output.split('\n{"')[0] };
  },
  async phones() {
    const built = await bundle(['android', 'ios'], PHONES, { env: PHONE_SETTINGS, readable: true });
    if (built.code !== 0) return built;
    return tested(
      await run('node', ['--import', 'tsx', '--test', 'e2e/phone/phones.test.ts'], {
        env: { PHONE_BUILDS: PHONES },
      }),
    );
  },
  async browser() {
    const chromium = await ensureChromium();
    const hasSafariEngine = await ensureSafariEngine();
    const built = await bundle(['web'], WEB, { env: SANDBOX_SETTINGS });
    if (built.code !== 0) return built;
    const result = await run('node', ['--import', 'tsx', 'scripts/lib/browserTests.mjs'], {
      env: {
        CHROMIUM_PATH: chromium,
        WEB_BUILD: WEB,
        SAFARI_ENGINE: hasSafariEngine ? 'here' : '',
      },
    });
    // Not every machine can have that engine, so it is told whether its test ran.
    console.log(/.*Safari's engine.*/.exec(result.output)?.[0] ?? '');
    return tested(result);
  },
};

/** What the linter says of what it can write by itself. */
const FORMATTING = / format ━|organizeImports/;

async function check(name) {
  const started = Date.now();
  const { code, output } = await CHECKS[name]().catch(({ message }) => ({ output: message }));
  const seconds = ((Date.now() - started) / 1000).toFixed(0);
  console.log(`${code === 0 ? '✓' : '✗'} ${name} (${seconds} s)`);
  if (code === 0) return;
  process.exitCode ||= 1;
  console.log(output);
  if (name === 'lint' && FORMATTING.test(output))
    console.log('This mends the formatting: npx biome check --write .\n');
}

const together = (...names) => Promise.all(names.filter((name) => wanted.has(name)).map(check));

const given = process.argv.slice(2);
const onlyChanged = given[0] === 'changed';
const base = onlyChanged && given[1];
/** Chooses the unit tests. */
const concerned = base ? [`--changedSince=${base}`] : onlyChanged ? ['--onlyChanged'] : [];
const named = onlyChanged ? ['types', 'lint', 'missing', 'lists', 'unit'] : given;
const unknown = named.find((name) => !Object.hasOwn(CHECKS, name));
if (unknown) {
  console.error(
    `There is no check "${unknown}". There are: changed, ${Object.keys(CHECKS).join(', ')}.`,
  );
  process.exit(2);
}
const wanted = new Set(named.length ? named : Object.keys(CHECKS));
/** The tests of a change are few, and begin to work only after some seconds. */
const stages = onlyChanged
  ? [named]
  : [['types', 'lint', 'missing', 'lists'], ['unit'], ['browser', 'phones']];

try {
  await ensurePackages();
  mkdirSync(CACHE, { recursive: true });
  for (const names of stages) {
    const isInterrupted = process.exitCode === 130;
    if (isInterrupted || (process.exitCode && !names.includes('unit'))) break;
    await together(...names);
  }
} catch (error) {
  console.error(error.message);
  process.exitCode = 1;
}
console.log(`${counts.passed} passed, ${counts.failed} failed`);
