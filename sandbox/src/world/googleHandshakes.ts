import { randomUUID } from 'node:crypto';
import { refuse } from '../refusal';

type Beginning = { returnUri?: string; app?: string; linkFor?: string };

type Handshake = {
  /** Names it in the address that the person opens, which others may see. */
  request: string;
  /** Known only to the application that began it. */
  finishToken: string;
  returnUri: string;
  /** The application that began it, as its code. */
  app: string;
  /** Who began it to link a Google account to their own; none for a sign-in. */
  linkFor?: string;
  /** Whose Google account was chosen, null after a cancel, and the code that proves it. */
  outcome?: { personId: string | null; returnCode: string };
};

/** People are sent back only to a page on this computer or to one of the platform's applications. */
function mayReturnTo(address: string): boolean {
  if (!URL.canParse(address)) return false;
  const { protocol, hostname } = new URL(address);
  if (/^https?:$/.test(protocol)) return hostname === 'localhost' || hostname === '127.0.0.1';
  return /^vemora(-[a-z]+)?:$/.test(protocol);
}

/** The trips to "Google" that have begun and have not been finished. */
export class GoogleHandshakes {
  #open: Handshake[] = [];

  /** @param requestUrl any address at this service: the page to open stands at the same origin. */
  start(requestUrl: string, { returnUri = '', app = 'OPERATOR', linkFor }: Beginning) {
    if (!mayReturnTo(returnUri)) refuse(400, 'Google cannot return to this address.');
    const handshake = {
      request: randomUUID(),
      finishToken: randomUUID(),
      returnUri,
      app,
      linkFor,
    };
    this.#open.push(handshake);
    const page = new URL('/sandbox/google', requestUrl);
    page.searchParams.set('request', handshake.request);
    return { finishToken: handshake.finishToken, authorizationUrl: page.href };
  }

  isOpen = (request: string) => this.#open.some((handshake) => handshake.request === request);

  /** Gives the address that takes the person back, none when the trip is over. */
  choose(request: string, personId: string | null): string | undefined {
    const handshake = this.#open.find((held) => held.request === request);
    if (!handshake) return undefined;
    handshake.outcome = { personId, returnCode: randomUUID() };
    const back = new URL(handshake.returnUri);
    back.searchParams.set('vemora_google_code', handshake.outcome.returnCode);
    return back.href;
  }

  /** Gives whose Google account was chosen, null after a cancel. Each trip is finished once. */
  finish(finishToken?: string, returnCode?: string, linkFor?: string) {
    const handshake = this.#open.find((held) => held.finishToken === finishToken);
    this.#open = this.#open.filter((held) => held !== handshake);
    if (
      !handshake?.outcome ||
      handshake.outcome.returnCode !== returnCode ||
      handshake.linkFor !== linkFor
    ) {
      return refuse(400, 'This Google sign-in is no longer valid. Continue with Google again.');
    }
    return { personId: handshake.outcome.personId, app: handshake.app };
  }
}
