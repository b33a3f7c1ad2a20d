/**
 * What a file depends on, for `jest` to find the tests that a change concerns: what it imports. The kit's index and
 * the sandbox's list of areas would tie every test to everything. In their place a file depends on the kit modules
 * that it names, and endpoints on the sandbox's areas in the folder of the same name.
 */
const { readdirSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { KIT, kitModule, kitNamesVersion } = require('./kitImports');

const CONSOLE = join(__dirname, '../../operations-app');
const ENDPOINTS = join(CONSOLE, 'api');
const AREAS = join(__dirname, '../../sandbox/src/areas');
/** Every test of a desk loads these, and every new desk adds a line to them. */
const TIES = [
  AREAS,
  join(CONSOLE, 'shell/navigation/routeNames'),
  join(ENDPOINTS, 'answerLists.json'),
];
const areas = readdirSync(AREAS, { recursive: true }).map((name) => join(AREAS, name));

module.exports = {
  extract(code, file, extract) {
    const folder = dirname(file);
    const imports = [...extract(code)].filter(
      (name) => name !== KIT && !TIES.includes(join(folder, name)),
    );
    const kitNames = [...code.matchAll(/^import {([^}]*)} from '@vemora\/ui'/gm)]
      .flatMap(([, names]) => names.split(','))
      .flatMap((name) => /^\s*(?!type )(\w+)/.exec(name)?.[1] ?? []);
    const answering = areas.filter((area) => dirname(area) === folder.replace(ENDPOINTS, AREAS));
    return new Set([
      ...imports,
      ...kitNames.flatMap((name) => kitModule(name) ?? []),
      ...answering,
    ]);
  },
  /** These can change while the file itself doesn't. */
  getCacheKey: () => `${kitNamesVersion()} ${TIES} ${areas}`,
};
