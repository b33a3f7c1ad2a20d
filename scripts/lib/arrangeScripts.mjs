import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * The bundler puts whatever two desks use into one shared script, which grows with every desk and which
 * each of them waits for. Code of fewer desks than this comes with each of them instead.
 */
const MANY = 4;

const START = /^index-/;
const SHARED = /^__common-/;
const RUNTIME = /^__expo-metro-runtime-/;

/** How a module ends: its number, then those of the modules it uses, and the addresses of desks. */
const END = /,(\d+),(\[[\d,]*\]|\{(?:"\w+":(?:\d+|\{(?:"\d+":"[^"]*",?)*\}),?)*\})\);\s*$/;

const SCRIPT_NAME = /[\w.-]+-[0-9a-f]{32}\.js/g;
const hashOf = (text) => createHash('sha256').update(text).digest('hex').slice(0, 10);

/** The modules of a script, each with its text and the numbers of those it uses. */
function modulesOf(script) {
  return script
    .split(/\n(?=__d\()/)
    .filter((text) => text.startsWith('__d('))
    .map((whole) => {
      const text = whole.replace(/\n(?:__r\(|\/\/#)[\s\S]*$/, '');
      const [, id, uses] = END.exec(text) ?? [];
      if (!id) throw new Error(`The bundler writes modules in a new way: …${text.slice(-200)}`);
      const { paths, ...used } = JSON.parse(uses);
      return { id: Number(id), text, uses: Object.values(used) };
    });
}

/** The shared modules that some modules need, directly or through others. */
function needed(modules, shared) {
  const found = new Set();
  const open = [...modules];
  for (const { uses } of open) {
    for (const id of uses) {
      const module = shared.get(id);
      if (!module || found.has(module)) continue;
      found.add(module);
      open.push(module);
    }
  }
  return found;
}

/**
 * Hands code of few desks over to these, and shortens the scripts' names: the start script holds every
 * desk's, and grows with them.
 */
export function arrangeScripts(folder) {
  const place = join(folder, '_expo/static/js/web');
  const scripts = new Map(
    readdirSync(place)
      .filter((name) => name.endsWith('.js'))
      .map((name) => [name, readFileSync(join(place, name), 'utf8')]),
  );
  const named = (pattern) => [...scripts.keys()].find((name) => pattern.test(name));
  const sharedName = named(SHARED);

  if (sharedName) {
    const shared = new Map(modulesOf(scripts.get(sharedName)).map((module) => [module.id, module]));
    const desks = [...scripts.keys()]
      .filter((name) => ![START, SHARED, RUNTIME].some((pattern) => pattern.test(name)))
      .map((name) => ({ name, needs: needed(modulesOf(scripts.get(name)), shared) }));
    // A screen that others use as a part stands in the shared script, where the start script looks for it.
    const kept = needed(modulesOf(scripts.get(named(START))), shared);
    for (const module of shared.values()) {
      if (desks.filter(({ needs }) => needs.has(module)).length >= MANY) kept.add(module);
    }
    const textOf = (modules) => [...modules].map(({ text }) => text).join('\n');
    const ids = [...kept].map(({ id }) => id).sort((one, other) => one - other);
    // The page runs them while it stands idle, see `sharedCode.web.ts`.
    scripts.set(sharedName, `${textOf(kept)}\nglobalThis.__sharedModules=[${ids}];`);
    for (const { name, needs } of desks) {
      const own = [...needs].filter((module) => !kept.has(module));
      scripts.set(name, `${scripts.get(name)}\n${textOf(own)}`);
    }
  }

  const everything = [...scripts.values()].join('');
  const newNames = new Map(
    [...scripts].map(([name, text]) => {
      // A script that names others is new whenever one of them may be.
      const mark = hashOf(text.search(SCRIPT_NAME) >= 0 ? everything : text);
      return [name, name.replace(/-[0-9a-f]{32}\.js$/, `-${mark}.js`)];
    }),
  );
  const renamed = (text) => text.replaceAll(SCRIPT_NAME, (name) => newNames.get(name) ?? name);
  for (const [name, text] of scripts) {
    rmSync(join(place, name));
    writeFileSync(join(place, newNames.get(name)), renamed(text));
  }
  const page = join(folder, 'index.html');
  writeFileSync(page, renamed(readFileSync(page, 'utf8')));
}
