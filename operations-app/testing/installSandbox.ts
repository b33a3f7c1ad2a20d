import { heldAnswer } from '../../packages/ui/src/testing/heldAnswer';
import { inItsTime } from '../../packages/ui/src/testing/slowAnswers';
import type { PersonId } from '../../sandbox/src/data/people';
import { createSandbox, type Sandbox } from '../../sandbox/src/sandbox';
import { sessionAnswer } from '../../sandbox/src/sessionAnswer';
import { setBaseUrl } from '../core/client';
import { settle } from './steps';

type Sent = { method: string; path: string; body: unknown };

const ORIGIN = 'http://sandbox';

let services = 0;

/** The same request, addressed to the sandbox: only the path counts, whatever the base address. */
function toSandbox(input: RequestInfo | URL, init?: RequestInit): Request {
  const { pathname, search } = new URL(input instanceof Request ? input.url : input, ORIGIN);
  const address = ORIGIN + pathname + search;
  // The signal is heeded outside: aborted in the middle, the sandbox would fail to read the body.
  return input instanceof Request
    ? new Request(new Request(address, input), { ...init, signal: null })
    : new Request(address, { ...init, signal: null });
}

const aborted = (signal: AbortSignal) =>
  new Promise<never>((_, reject) => {
    const fail = () => reject(signal.reason);
    if (signal.aborted) fail();
    else signal.addEventListener('abort', fail, { once: true });
  });

function fetchFrom({ app }: Sandbox, sent: Sent[]): typeof fetch {
  return async (input, init) => {
    const signal = init?.signal ?? (input instanceof Request ? input.signal : undefined);
    signal?.throwIfAborted();
    const request = toSandbox(input, init);
    const text = await request.clone().text();
    const { pathname, search } = new URL(request.url);
    sent.push({
      method: request.method,
      path: pathname + search,
      body: text ? JSON.parse(text) : undefined,
    });
    const answer = inItsTime(Promise.resolve(app.fetch(request)));
    return signal ? Promise.race([answer, aborted(signal)]) : answer;
  };
}

/**
 * Puts a fresh sandbox behind the global `fetch` for each test of the file or `describe` that calls
 * it. What it gives always speaks of the current test's sandbox.
 */
export function installSandbox() {
  const realFetch = globalThis.fetch;
  let sandbox = createSandbox();
  let sent: Sent[] = [];

  beforeEach(() => {
    sandbox = createSandbox();
    sent = [];
    // What a device keeps belongs to a person at one service: no test finds what another has left.
    services += 1;
    setBaseUrl(`${ORIGIN}-${services}`);
    globalThis.fetch = fetchFrom(sandbox, sent);
  });
  afterEach(() => {
    globalThis.fetch = realFetch;
  });

  return {
    get world() {
      return sandbox.world;
    },
    get switches() {
      return sandbox.switches;
    },

    /** Changes an answer: `sandbox.answer('GET', '/operations/my-work', 500, { error: 'No.' })`. */
    answer: (...given: Parameters<Sandbox['answer']>) => sandbox.answer(...given),
    /** Changes the next answer only. */
    answerOnce: (...given: Parameters<Sandbox['answerOnce']>) => sandbox.answerOnce(...given),

    /** The next POST arrives, but its answer doesn't, or another comes in its place. */
    loseAnswer(
      instead = (): Response => {
        throw new TypeError('Network request failed');
      },
    ) {
      const toService = globalThis.fetch;
      globalThis.fetch = async (input, init) => {
        if (init?.method !== 'POST') return toService(input, init);
        globalThis.fetch = toService;
        await toService(input, init);
        return instead();
      };
    },

    /** The next write arrives, and its answer waits. Gives what lets it through. */
    holdAnswer() {
      const toService = globalThis.fetch;
      const { answer, give } = heldAnswer<void>();
      globalThis.fetch = async (input, init) => {
        if (!init?.method || init.method === 'GET') return toService(input, init);
        globalThis.fetch = toService;
        const given = await toService(input, init);
        await answer;
        return given;
      };
      return () => settle(() => give());
    },

    /** Opens a session as the application would hold it after a sign-in. */
    signInAs(personId: PersonId) {
      const session = sandbox.world.openSession(sandbox.world.people[personId]);
      const { token, actor, expiresAt } = sessionAnswer(session);
      return { token, operatorId: actor.id, expiresAt, actorType: actor.type };
    },

    /** Plays the person's part on the Google page, and gives the address that leads back. */
    async chooseAtGoogle(authorizationUrl: string, choice: PersonId | 'cancel') {
      const { pathname, search } = new URL(authorizationUrl);
      const answer = await sandbox.app.request(pathname + search, {
        method: 'POST',
        headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
        body: `person=${choice === 'cancel' ? '' : choice}`,
      });
      return answer.headers.get('Location') ?? '';
    },

    /** Everything that was sent to change something, as "POST /operations/refunds/r-1/approve". */
    writes: () =>
      sent.filter(({ method }) => method !== 'GET').map(({ method, path }) => `${method} ${path}`),

    /** The bodies that were sent to an endpoint in this test, in order. */
    sentTo: (method: string, path: string) =>
      sent.filter((one) => one.method === method && one.path === path).map(({ body }) => body),
  };
}
