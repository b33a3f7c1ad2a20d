import { refuse } from '../refusal';

/** The code that the sandbox "sends" every time. */
export const RIGHT_CODE = '123456';
/** Typed instead, it makes the step expire: for trying what a screen does then. */
export const EXPIRING_CODE = '000000';

const LIFETIME_MS = 10 * 60_000;

/** The one-time codes that have been sent and not been used, each by what it was sent for. */
export class SentCodes {
  #sentAt = new Map<string, number>();

  send(purpose: string) {
    this.#sentAt.set(purpose, Date.now());
    return { resendAfterSeconds: 30 };
  }

  /** Refuses a wrong code, and any code once the step has expired. A right one is used up. */
  check(purpose: string, code: string | undefined) {
    const sentAt = this.#sentAt.get(purpose);
    if (code === EXPIRING_CODE || !sentAt || Date.now() - sentAt > LIFETIME_MS) {
      this.#sentAt.delete(purpose);
      refuse(410, 'This code has expired. Start again.', { code: 'AUTH_FLOW_EXPIRED' });
    }
    if (code !== RIGHT_CODE) refuse(400, 'That code is not right. Check it and try again.');
    this.#sentAt.delete(purpose);
  }
}
