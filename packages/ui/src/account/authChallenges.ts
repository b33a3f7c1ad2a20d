/** What the service asks of a person before it does what a request wanted. */
export type AuthChallenge =
  /** Proving again who they are, by one of the methods: lock methods, or "CODE" for a sent code. */
  | { kind: 'STEP_UP'; action: string; methods: string[] }
  | { kind: 'AREA'; message: string }
  | { kind: 'REGISTER'; reason: string; message: string };

/** Answers true once the demand is met and the request may be repeated. */
export type AuthChallengeHandler = (challenge: AuthChallenge) => Promise<boolean>;

const textOf = (value: unknown, missing = ''): string => String(value ?? missing);

/** The demand that a failed answer carries, if it is one. */
export function challengeFromError(status: number, body: unknown): AuthChallenge | undefined {
  if (typeof body !== 'object' || body === null) return undefined;
  const { name, action, methods, reason, error } = body as Record<string, unknown>;
  switch (`${status} ${name}`) {
    case '403 StepUpRequiredError':
      return {
        kind: 'STEP_UP',
        action: textOf(action),
        methods: Array.isArray(methods) ? methods : ['CODE'],
      };
    case '409 AreaSelectionRequiredError':
      return { kind: 'AREA', message: textOf(error) };
    case '403 IdentityRequiredError':
      return { kind: 'REGISTER', reason: textOf(reason, 'REGISTER'), message: textOf(error) };
    default:
      return undefined;
  }
}

let installed: AuthChallengeHandler | undefined;

/** Installs the one handler of all demands; none removes it. */
export function setAuthChallengeHandler(handler?: AuthChallengeHandler | null): void {
  installed = handler ?? undefined;
}

/** Puts a demand to the person. Without a handler it counts as declined. */
export const resolveAuthChallenge = async (challenge: AuthChallenge): Promise<boolean> =>
  installed ? installed(challenge) : false;
