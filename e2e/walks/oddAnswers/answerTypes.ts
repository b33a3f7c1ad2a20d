import {
  type Expression,
  type Identifier,
  isArrowFunction,
  isBinaryExpression,
  isBlock,
  isCallExpression,
  isConditionalExpression,
  isIdentifier,
  isNoSubstitutionTemplateLiteral,
  isStringLiteral,
  isTaggedTemplateExpression,
  isTemplateExpression,
  isVariableDeclaration,
  type Node,
  SyntaxKind,
} from 'typescript/ast';
import {
  API,
  type Checker,
  isObjectType,
  isStringLiteralType,
  isUnionType,
  type Project,
  SymbolFlags,
  type Type,
  TypeFlags,
} from 'typescript/sync';

/** What an answer's type says of one value. */
export interface Shape {
  /** It may be missing. */
  optional?: boolean;
  items?: Shape;
  fields?: Map<string, Shape>;
  /** Of a record whose keys are not known in advance. */
  values?: Shape;
}

export interface AnswerType {
  address: RegExp;
  shape: Shape;
}

const NOTHING = TypeFlags.Undefined | TypeFlags.Null;
const READS = new Set(['get', 'getNow', 'getOrNothing']);
/** Stands for a value in an address. */
const VALUE = '\0';

/** Every way to put one of each after another. */
const joined = (...parts: string[][]) =>
  parts.reduce((built, part) =>
    built.flatMap((one) => (one.includes('?') ? one : part.map((next) => one + next))),
  );

class AnswerTypes {
  #shapes = new Map<number, Shape>();
  #project: Project;
  #checker: Checker;

  constructor(project: Project) {
    this.#project = project;
    this.#checker = project.checker;
  }

  /** The addresses that an expression may build; what isn't known before it runs is `VALUE`. */
  #addressesOf(of: Expression): string[] {
    if (isStringLiteral(of) || isNoSubstitutionTemplateLiteral(of)) return [of.text];
    if (isTaggedTemplateExpression(of)) return this.#addressesOf(of.template);
    if (isBinaryExpression(of) && of.operatorToken.kind === SyntaxKind.PlusToken)
      return joined(this.#addressesOf(of.left), this.#addressesOf(of.right));
    if (isConditionalExpression(of))
      return [of.whenTrue, of.whenFalse].flatMap((one) => this.#addressesOf(one));
    if (isTemplateExpression(of)) {
      return of.templateSpans.reduce(
        (built, span) => joined(built, this.#addressesOf(span.expression), [span.literal.text]),
        [of.head.text],
      );
    }
    if (isCallExpression(of)) {
      const [address] = of.arguments;
      const made = this.#addressesOf(of.expression);
      // `withQuery` builds an address of the one that it is given.
      return made.includes(VALUE) && address ? this.#addressesOf(address) : made;
    }
    if (isArrowFunction(of) && !isBlock(of.body)) return this.#addressesOf(of.body);
    const known = isIdentifier(of) && this.#initialValueOf(of);
    if (known) return this.#addressesOf(known);
    const type = this.#checker.getTypeAtLocation(of);
    // One of a few words, such as a kind of record: each has an address of its own.
    const words = isUnionType(type) ? type.getTypes() : [type];
    return words.every(isStringLiteralType) ? words.map(({ value }) => value) : [VALUE];
  }

  #initialValueOf(name: Identifier): Expression | undefined {
    const found = this.#checker.getSymbolAtLocation(name);
    const isImported = found && found.flags & SymbolFlags.Alias;
    const symbol = isImported ? this.#checker.getAliasedSymbol(found) : found;
    const declaration = symbol?.valueDeclaration?.resolve(this.#project);
    return declaration && isVariableDeclaration(declaration) ? declaration.initializer : undefined;
  }

  #shapeOf(type: Type): Shape {
    const known = this.#shapes.get(type.id);
    if (known) return known;
    const shape: Shape = {};
    this.#shapes.set(type.id, shape);
    for (const part of isUnionType(type) ? type.getTypes() : [type]) {
      if (part.flags & NOTHING) shape.optional = true;
      else if (this.#checker.isArrayLikeType(part)) {
        const items = this.#checker.getIndexTypeOfType(part, 1);
        if (items) shape.items = this.#shapeOf(items);
      } else if (isObjectType(part) || part.flags & TypeFlags.Intersection) {
        shape.fields ??= new Map();
        const fields = this.#checker.getPropertiesOfType(part);
        const types = this.#checker.getTypeOfSymbol(fields);
        fields.forEach(({ name }, place) => {
          const field = types[place];
          if (field) shape.fields?.set(name, this.#shapeOf(field));
        });
        const values = this.#checker.getIndexTypeOfType(part, 0);
        if (values) shape.values = this.#shapeOf(values);
      }
    }
    return shape;
  }

  of(): AnswerType[] {
    const found: AnswerType[] = [];
    const look = (node: Node) => {
      if (
        isCallExpression(node) &&
        isIdentifier(node.expression) &&
        READS.has(node.expression.text)
      ) {
        const [address] = node.arguments;
        const answer = this.#checker.getAwaitedType(this.#checker.getTypeAtLocation(node));
        const shape = answer ? this.#shapeOf(answer) : {};
        const addresses = address ? this.#addressesOf(address) : [];
        for (const path of new Set(addresses.map((one) => one.split('?')[0] ?? ''))) {
          // Overlooked, it would lack its lists without a word.
          if (!path.startsWith('/')) throw new Error(`Which address is it? ${node.getText()}`);
          const pattern = path.split(VALUE).map((part) => part.replace(/[.*+()|[\]\\]/g, '\\$&'));
          found.push({ address: new RegExp(`^${pattern.join('[^/]+')}$`), shape });
        }
      }
      node.forEachChild(look);
    };
    const { program } = this.#project;
    for (const name of program.getSourceFileNames()) {
      if (!/operations-app\/api\/.*(?<!\.test)\.ts$/.test(name)) continue;
      const file = program.getSourceFile(name);
      if (file) look(file);
    }
    return found;
  }
}

/** What `operations-app/api` says of the answers to its reads. */
export function answerTypes(): AnswerType[] {
  const api = new API();
  try {
    const snapshot = api.createSnapshot({ openProjects: ['tsconfig.json'] });
    const [project] = snapshot.getProjects();
    if (!project) throw new Error('There is no tsconfig.json.');
    return new AnswerTypes(project).of();
  } finally {
    api.close();
  }
}
