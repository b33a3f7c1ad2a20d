/**
 * What a file depends on, for `jest` to find the tests that a change concerns. Read as they stand, two
 * files would tie every test to everything: the kit's index, and the list of the sandbox's areas. So a
 * file depends on the kit modules that it names, and on the areas that answer at the addresses it names.
 */
const { createHash } = require('node:crypto');
const { readdirSync, readFileSync } = require('node:fs');
const { join, sep } = require('node:path');
const { KIT, kitModule, kitNamesVersion } = require('./kitImports');

const SANDBOX = join(__dirname, '../../sandbox/src');
const AREAS = join(SANDBOX, 'areas');

const isTest = (file) => /\.test\.tsx?$/.test(file);

/** How the addresses that a file names begin: `/operations/payroll`, or `/operations/$` of a template. */
function addresses(code) {
  const statements = code.replace(/\/\*[\s\S]*?\*\//g, '');
  const named = statements.matchAll(/['"`](\/[a-z][\w-]*\/(?:[\w-]+|\$))/g);
  return new Set([...named].map(([, address]) => address));
}

/** The sandbox's files that answer at an address. */
const answering = new Map();
for (const name of readdirSync(AREAS, { recursive: true })) {
  const file = join(AREAS, name);
  if (!name.endsWith('.ts') || isTest(file)) continue;
  for (const address of addresses(readFileSync(file, 'utf8')))
    answering.set(address, [...(answering.get(address) ?? []), file]);
}

/** The modules behind the names that a file imports from the kit's index. */
const kitModules = (code) =>
  [...code.matchAll(/\bimport\s*{([^}]*)}\s*from\s*['"]([^'"]+)/g)]
    .filter(([, , from]) => from === KIT)
    .flatMap(([, names]) => names.split(','))
    .map((name) => name.trim().split(/\s+/)[0])
    .filter((name) => name && name !== 'type')
    .flatMap((name) => kitModule(name) ?? []);

module.exports = {
  extract(code, file, extract) {
    const asks = isTest(file) || !file.startsWith(SANDBOX + sep);
    const ties = asks ? [KIT] : ['./areas'];
    const found = [...extract(code)].filter((name) => !ties.includes(name));
    const asked = asks ? [...addresses(code)] : [];
    return new Set([
      ...found,
      ...kitModules(code),
      ...asked.flatMap((address) => answering.get(address) ?? []),
    ]);
  },
  /** These can change while the file itself doesn't. */
  getCacheKey: () =>
    createHash('sha256')
      .update(kitNamesVersion())
      .update(JSON.stringify([...answering]))
      .update(readFileSync(__filename))
      .digest('hex'),
};
