/**
 * The bundler puts whatever two screens use into one shared script, which grows with every desk and
 * which each of them waits for. Code of fewer screens than this comes with each of them instead.
 */
const MANY = 4;

const SHARED = /__common-[^/]*\.js$/;

const isLoadedLater = (dependency) => Boolean(dependency.data.data.asyncType);

/** A module and all that it needs at once. */
function withNeeds(path, modules) {
  const found = new Set([path]);
  for (const one of found) {
    for (const dependency of modules.get(one).dependencies.values()) {
      if (!isLoadedLater(dependency) && modules.has(dependency.absolutePath)) {
        found.add(dependency.absolutePath);
      }
    }
  }
  return found;
}

/** What each part of the application that is loaded later needs beyond the start script. */
function needsOfParts(entry, modules) {
  const atStart = withNeeds(entry, modules);
  const later = [...modules.values()]
    .flatMap(({ dependencies }) => [...dependencies.values()])
    .filter(isLoadedLater)
    .map((dependency) => dependency.absolutePath);
  const parts = new Map();
  for (const part of new Set(later)) {
    if (!modules.has(part) || atStart.has(part)) continue;
    const needs = [...withNeeds(part, modules)].filter((path) => !atStart.has(path));
    parts.set(part, needs);
  }
  return { atStart, parts };
}

/**
 * Gives each part modules of its own in place of those that only few parts use. The bundler then sees
 * nothing shared in them. They keep their numbers, and the browser takes the first that arrives.
 */
function ownModules(entry, modules) {
  const { atStart, parts } = needsOfParts(entry, modules);
  const users = new Map();
  for (const needs of parts.values()) {
    for (const path of needs) users.set(path, (users.get(path) ?? 0) + 1);
  }
  const isShared = (path) => atStart.has(path) || users.get(path) >= MANY;

  const arranged = new Map([...modules].filter(([path]) => isShared(path)));
  const originals = new Map();
  for (const [part, needs] of parts) {
    const ownNames = new Map(
      needs
        .filter((path) => !isShared(path))
        .map((path) => [path, path === part ? path : `${path}?for=${part}`]),
    );
    for (const [path, ownName] of ownNames) {
      const module = modules.get(path);
      const dependencies = new Map();
      for (const [key, dependency] of module.dependencies) {
        const own = !isLoadedLater(dependency) && ownNames.get(dependency.absolutePath);
        dependencies.set(key, own ? { ...dependency, absolutePath: own } : dependency);
      }
      arranged.set(ownName, { ...module, dependencies });
      originals.set(ownName, path);
    }
  }
  return { arranged, originals };
}

/**
 * Wraps the bundler's serializer, which divides a browser's code into scripts: code of few screens comes
 * with these, and the page itself loads what many share, see `sharedCode.web.ts`.
 */
module.exports = function arrangeScripts(serialize) {
  return async (entry, preModules, graph, options) => {
    const divides =
      graph.transformOptions.platform === 'web' && options.serializerOptions?.splitChunks;
    if (!divides) return serialize(entry, preModules, graph, options);

    const { arranged, originals } = ownModules(entry, graph.dependencies);
    const numberOf = (path, ...context) =>
      options.createModuleId(originals.get(path) ?? path, ...context);
    const { artifacts, assets } = await serialize(
      entry,
      preModules,
      { ...graph, dependencies: arranged },
      { ...options, createModuleId: numberOf },
    );

    const shared = artifacts.find(({ filename }) => SHARED.test(filename));
    if (!shared) throw new Error('The bundler made no shared script, or names it in a new way.');
    const numbers = shared.metadata.modulePaths.map((path) => numberOf(path));
    shared.source += `\nglobalThis.__sharedModules=${JSON.stringify(numbers)};`;
    // The page has no tag for a script that is loaded later. Its address stands in the head, where the
    // bundler puts "external styles" as they are.
    shared.metadata.isAsync = true;
    const address = { type: 'css-external', filename: shared.filename, metadata: {} };
    address.source = `<meta name="shared-code" content="/${shared.filename}">`;
    return { artifacts: [...artifacts, address], assets };
  };
};
