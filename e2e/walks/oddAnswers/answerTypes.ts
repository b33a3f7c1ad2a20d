import {
  type Expression,
  isArrowFunction,
  isCallExpression,
  isIdentifier,
  isNoSubstitutionTemplateLiteral,
  isStringLiteral,
  isTaggedTemplateExpression,
  isTemplateExpression,
  isVariableDeclaration,
  type Node,
} from 'typescript/ast';
import {
  API,
  type Checker,
  isObjectType,
  isUnionType,
  type Project,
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

class AnswerTypes {
  #shapes = new Map<number, Shape>();
  #project: Project;
  #checker: Checker;

  constructor(project: Project) {
    this.#project = project;
    this.#checker = project.checker;
  }

  /** The address that an expression builds; what isn't known before it runs is `VALUE`. */
  #addressOf(of: Expression): string {
    if (isStringLiteral(of) || isNoSubstitutionTemplateLiteral(of)) return of.text;
    if (isTaggedTemplateExpression(of)) return this.#addressOf(of.template);
    if (isTemplateExpression(of)) {
      const rest = of.templateSpans.map(
        (span) => this.#addressOf(span.expression) + span.literal.text,
      );
      return of.head.text + rest.join('');
    }
    if (isCallExpression(of)) {
      const [address] = of.arguments;
      const made = this.#addressOf(of.expression);
      return made === VALUE && address ? this.#addressOf(address) : made;
    }
    if (!isIdentifier(of)) return VALUE;
    const declaration = this.#checker
      .getResolvedSymbol(of)
      ?.valueDeclaration?.resolve(this.#project);
    if (!declaration || !isVariableDeclaration(declaration) || !declaration.initializer)
      return VALUE;
    const { initializer } = declaration;
    // `path` and `withQuery` build addresses of what they are given.
    if (!isArrowFunction(initializer)) return this.#addressOf(initializer);
    const { body } = initializer;
    return isTaggedTemplateExpression(body as Node) ? this.#addressOf(body as Expression) : VALUE;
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
        const [path = ''] = address ? this.#addressOf(address).split('?') : [];
        if (answer && path.startsWith('/')) {
          const pattern = path.split(VALUE).map((part) => part.replace(/[.*+()|[\]\\]/g, '\\$&'));
          found.push({
            address: new RegExp(`^${pattern.join('[^/]+')}$`),
            shape: this.#shapeOf(answer),
          });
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
