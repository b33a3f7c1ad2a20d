// Finds what only types can tell: texts that would read "undefined" where the service left a value out.
import {
  isJsxAttribute,
  isPropertyAssignment,
  isTaggedTemplateExpression,
  isTemplateExpression,
} from 'typescript/ast';
import { API, isUnionType, TypeFlags } from 'typescript/sync';

const MISSING = TypeFlags.Undefined | TypeFlags.Null;

const mayBeMissing = (type) =>
  type.flags & MISSING || (isUnionType(type) && type.getTypes().some(mayBeMissing));

/** It only tells rows apart; nobody reads it. */
const isKey = ({ parent }) =>
  isPropertyAssignment(parent)
    ? ['key', 'id'].includes(parent.name.text)
    : isJsxAttribute(parent.parent) && parent.parent.name.text === 'key';

/** The values that a file writes as `${value}`. Tagged texts have their own way with them. */
function valuesInTexts(file) {
  const found = [];
  const look = (node) => {
    if (isTemplateExpression(node) && !isTaggedTemplateExpression(node.parent) && !isKey(node)) {
      found.push(...node.templateSpans.map(({ expression }) => expression));
    }
    node.forEachChild(look);
  };
  look(file);
  return found;
}

const api = new API();
const [{ program, checker }] = api
  .createSnapshot({ openProjects: ['tsconfig.json'] })
  .getProjects();
const OWN_FILES = /\/operations-app\/(?!.*(node_modules|\.test\.)).*\.tsx?$/;
for (const name of program.getSourceFileNames().filter((one) => OWN_FILES.test(one))) {
  const file = program.getSourceFile(name);
  const values = valuesInTexts(file);
  checker.getTypeAtLocation(values).forEach((type, place) => {
    if (!mayBeMissing(type)) return;
    const line = file.text.slice(0, values[place].getStart(file)).split('\n').length;
    const where = name.slice(name.lastIndexOf('/operations-app/') + 1);
    console.log(`${where}:${line} may write "undefined": \${${values[place].getText(file)}}`);
    process.exitCode = 1;
  });
}
api.close();
