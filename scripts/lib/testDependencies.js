/**
 * What a file depends on, for `jest` to find the tests that a change concerns. Read as they stand, three
 * files would tie many tests to everything: the kit's index, the list of the sandbox's areas, and the
 * console's route table. So a file depends on the kit modules that it names, and on the areas that answer at
 * the addresses it names; and a route on its screen only once somebody opens it, which no test does.
 */
const { createHash } = require('node:crypto');
const { readdirSync, readFileSync } = require('node:fs');
const { dirname, join, sep } = require('node:path');
const { addressesIn, isOneWay } = require('./addressesIn');
const { KIT, kitModule, kitNamesVersion } = require('./kitImports');

const ROOT = join(__dirname, '../..');
const SANDBOX = join(ROOT, 'sandbox/src');
const AREAS = join(SANDBOX, 'areas');
const ROUTES = join(ROOT, 'operations-app/shell/navigation/routes.ts');
/** A test there calls every endpoint that it finds. */
const ENDPOINTS = join(ROOT, 'operations-app/api');

const isTest = (file) => /\.test\.tsx?$/.test(file);

const codeIn = (folder) =>
  readdirSync(folder, { recursive: true })
    .filter((name) => /\.tsx?$/.test(name) && !isTest(name))
    .map((name) => join(folder, name));

/** The sandbox's files with the addresses at which they answer. */
const answering = codeIn(AREAS).map((file) => [file, addressesIn(readFileSync(file, 'utf8'))]);

const areasAt = (addresses) =>
  answering
    .filter(([, answered]) =>
      answered.some((one) => addresses.some((other) => isOneWay(one, other))),
    )
    .map(([file]) => file);

/** The modules behind the names that a file imports from the kit's index. */
const kitModules = (code) =>
  [...code.matchAll(/\bimport\s*{([^}]*)}\s*from\s*['"]([^'"]+)/g)]
    .filter(([, , from]) => from === KIT)
    .flatMap(([, names]) => names.split(','))
    .map((name) => name.trim().split(/\s+/)[0])
    .filter((name) => name && name !== 'type')
    .flatMap((name) => kitModule(name) ?? []);

/** What a test requires by names that it reads from its folder. */
const wholeFolder = (code, file) =>
  isTest(file) && /\brequire\w*\(`\.\/\$\{/.test(code) ? codeIn(dirname(file)) : [];

module.exports = {
  extract(code, file, extract) {
    const asks = isTest(file) || !file.startsWith(SANDBOX + sep);
    const ties = asks ? [KIT] : ['./areas'];
    const read = file === ROUTES ? code.replace(/\bimport\(/g, 'later(') : code;
    return new Set([
      ...[...extract(read)].filter((name) => !ties.includes(name)),
      ...kitModules(code),
      ...wholeFolder(code, file),
      ...(asks ? areasAt(addressesIn(code)) : []),
    ]);
  },
  /** These can change while the file itself doesn't. */
  getCacheKey: () =>
    createHash('sha256')
      .update(kitNamesVersion())
      .update(JSON.stringify([answering, codeIn(ENDPOINTS)]))
      .update(readFileSync(__filename))
      .update(readFileSync(require.resolve('./addressesIn')))
      .digest('hex'),
};
