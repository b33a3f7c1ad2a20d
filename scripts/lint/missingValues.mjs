// Finds what only types can tell: code that forgets that the service may leave a value out.
import {
  isBinaryExpression,
  isJsxAttribute,
  isPropertyAssignment,
  isTaggedTemplateExpression,
  isTemplateExpression,
  SyntaxKind,
} from 'typescript/ast';
import { API, isUnionType, TypeFlags } from 'typescript/sync';

const OWN_FILES = /\/operations-app\/(?!.*(node_modules|\.test\.)).*\.tsx?$/;

const mayBe = (type, nothing) =>
  type.flags & nothing || (isUnionType(type) && type.getTypes().some((one) => mayBe(one, nothing)));

/** It only tells rows apart; nobody reads it. */
const isKey = ({ parent }) =>
  isPropertyAssignment(parent)
    ? ['key', 'id'].includes(parent.name.text)
    : isJsxAttribute(parent.parent) && parent.parent.name.text === 'key';

/** Tagged texts have their own way with their values. */
const valuesInText = (node) =>
  isTemplateExpression(node) && !isTaggedTemplateExpression(node.parent) && !isKey(node)
    ? node.templateSpans.map(({ expression }) => expression)
    : [];

const COMPARED = new Set([
  SyntaxKind.EqualsEqualsEqualsToken,
  SyntaxKind.ExclamationEqualsEqualsToken,
]);

const comparedIn = (node) =>
  isBinaryExpression(node) && COMPARED.has(node.operatorToken.kind) ? [node.left] : [];

const api = new API();
const [{ program, checker }] = api
  .createSnapshot({ openProjects: ['tsconfig.json'] })
  .getProjects();

const FAULTS = [
  {
    in: valuesInText,
    says: 'would read "undefined" here; write it with `orDash`',
    when: (type) => mayBe(type, TypeFlags.Undefined | TypeFlags.Null),
  },
  {
    in: comparedIn,
    says: 'is undefined where it is missing, and never null; ask `isMissing` or add `?? null`',
    when: (type, { parent }) => {
      const other = checker.getTypeAtLocation(parent.right);
      return [
        [type, other],
        [other, type],
      ].some(
        ([one, own]) =>
          mayBe(one, TypeFlags.Undefined) &&
          mayBe(own, TypeFlags.Null) &&
          !mayBe(own, TypeFlags.Undefined),
      );
    },
  },
];

for (const name of program.getSourceFileNames().filter((one) => OWN_FILES.test(one))) {
  const file = program.getSourceFile(name);
  const nodes = [];
  const look = (node) => {
    nodes.push(node);
    node.forEachChild(look);
  };
  look(file);
  for (const fault of FAULTS) {
    const values = nodes.flatMap(fault.in);
    checker.getTypeAtLocation(values).forEach((type, place) => {
      if (!fault.when(type, values[place])) return;
      const line = file.text.slice(0, values[place].getStart(file)).split('\n').length;
      const where = name.slice(name.lastIndexOf('/operations-app/') + 1);
      console.log(`${where}:${line}: ${values[place].getText(file)} ${fault.says}`);
      process.exitCode = 1;
    });
  }
}
api.close();
