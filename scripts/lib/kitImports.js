/**
 * Points each name that is imported from the kit's index at the module that defines it, so that a
 * screen loads only the kit modules it uses. Without it every chunk would wait for the whole kit.
 */
const { createHash } = require('node:crypto');
const { existsSync, readFileSync } = require('node:fs');
const { dirname, join } = require('node:path');
const { parseSync } = require('@babel/core');

const KIT = '@vemora/ui';
const INDEX = join(__dirname, '../../packages/ui/src/index.ts');

function moduleFile(from, request) {
  const base = join(dirname(from), request);
  const found = ['.ts', '.tsx', '/index.ts'].map((end) => base + end).find(existsSync);
  if (!found) throw new Error(`${from} offers "${request}", which does not exist`);
  return found;
}

function declaredNames(declaration) {
  if (!declaration) return [];
  if (declaration.id) return [declaration.id.name];
  return (declaration.declarations ?? []).map((one) => one.id.name);
}

const readNames = new Map();

/** The index may have got the name since it was read: a bundler runs for days. */
function offered(name) {
  if (!publicNames(INDEX).has(name)) readNames.clear();
  return publicNames(INDEX).get(name);
}

/** Public name → where it is defined. The first entry that offers a name keeps it. */
function publicNames(file) {
  if (!readNames.has(file)) readNames.set(file, readPublicNames(file));
  return readNames.get(file);
}

function readPublicNames(file) {
  const names = new Map();
  const offer = (name, target) => names.has(name) || names.set(name, target);
  const source = readFileSync(file, 'utf8');
  const { program } = parseSync(source, {
    babelrc: false,
    configFile: false,
    filename: file,
    parserOpts: { plugins: ['typescript', 'jsx'] },
  });
  for (const node of program.body) {
    if (node.type === 'ExportAllDeclaration') {
      for (const [name, target] of publicNames(moduleFile(file, node.source.value)))
        offer(name, target);
    } else if (node.type === 'ExportNamedDeclaration') {
      for (const name of declaredNames(node.declaration)) offer(name, { file, imported: name });
      for (const { exported, local } of node.specifiers) {
        const inside = node.source?.value.startsWith('.');
        const target = inside ? moduleFile(file, node.source.value) : file;
        const imported = inside ? local.name : exported.name;
        const further = inside && publicNames(target).get(imported);
        offer(exported.name, further || { file: target, imported });
      }
    }
  }
  return names;
}

module.exports = function kitImports({ types: t }) {
  return {
    name: 'kit-imports',
    visitor: {
      ImportDeclaration(path) {
        if (path.node.source.value !== KIT || path.node.importKind === 'type') return;
        const used = path.node.specifiers.filter((specifier) => specifier.importKind !== 'type');
        const direct = used.map((specifier) => {
          if (specifier.type !== 'ImportSpecifier') {
            throw path.buildCodeFrameError(`Import single names from ${KIT}`);
          }
          const { name } = specifier.imported;
          const target = offered(name);
          if (!target) throw path.buildCodeFrameError(`${KIT} doesn't offer "${name}"`);
          return t.importDeclaration(
            [t.importSpecifier(specifier.local, t.identifier(target.imported))],
            t.stringLiteral(target.file.replace(/\.tsx?$/, '')),
          );
        });
        path.replaceWithMultiple(direct);
      },
    },
  };
};

module.exports.KIT = KIT;

/** The file that defines a public name. */
module.exports.kitModule = (name) => offered(name)?.file;

/** Changes whenever a public name moves, so that no stale transform is taken from a cache. */
module.exports.kitNamesVersion = () =>
  createHash('sha256')
    .update(JSON.stringify([...publicNames(INDEX)]))
    .digest('hex');
