import { pageContext } from '../platform/pageContext';
import { randomBytes } from '../platform/randomBytes';
import { postElsewhere } from './accountCalls';

const CODE_KEY = 'vemora.referralCode';
const VISITOR_KEY = 'vemora.referralVisitorToken';
const REFERRAL_CODE = /^[A-Z2-9]{6,16}$/;
const VISITOR_TOKEN_BYTES = 24;

const ATTEMPTS = 3;
const RETRY_STEP_MS = 150;
/** The words of host clients for a call that a change of account cut short: worth another try. */
const INTERRUPTED: readonly string[] = [
  'Session changed during request.',
  'Session changed. Open the screen again.',
];

export interface PendingReferral {
  code?: string;
  /** Ties the visits of one browser together before there is an account. */
  visitorToken?: string;
}

interface CaptureAnswer {
  visitorToken?: string;
  captured?: boolean;
}

/** Referral links open web pages only: on a phone nothing is ever stored. */
export const pendingReferral = (): PendingReferral => ({
  code: pageContext?.read(CODE_KEY) || undefined,
  visitorToken: pageContext?.read(VISITOR_KEY) || undefined,
});

export const rememberReferralCode = (code: string): void =>
  pageContext?.write(CODE_KEY, code.trim().toUpperCase());

/** Forgets the code; the visitor stays known. */
export const clearReferralLink = (): void => pageContext?.remove(CODE_KEY);

function newVisitorToken(): string | undefined {
  try {
    const bytes = Array.from(randomBytes(VISITOR_TOKEN_BYTES));
    return bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
  } catch {
    return undefined; // No random source: the service makes a token.
  }
}

const pause = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

async function postCapture(body: Record<string, unknown>): Promise<CaptureAnswer> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await postElsewhere<CaptureAnswer>('/invite-earn/capture', body);
    } catch (error) {
      const interrupted = error instanceof Error && INTERRUPTED.includes(error.message);
      if (!interrupted || attempt === ATTEMPTS) throw error;
      await pause(RETRY_STEP_MS * attempt);
    }
  }
}

async function capture(): Promise<void> {
  const code = pageContext?.parameter('ref')?.trim().toUpperCase();
  if (!code || !REFERRAL_CODE.test(code)) return;
  const known = pendingReferral();
  if (known.code === code && known.visitorToken) return;

  const visitorToken = known.visitorToken ?? newVisitorToken();
  const answer = await postCapture({ code, ...(visitorToken && { visitorToken }) });
  if (answer.visitorToken) pageContext?.write(VISITOR_KEY, answer.visitorToken);
  if (answer.captured) rememberReferralCode(code);
}

let running: Promise<void> | undefined;

/** Records the referral link that the page was opened with. Never fails; at worst nothing is kept. */
export function captureReferralLink(): Promise<void> {
  running ??= capture()
    .catch(() => {})
    .finally(() => {
      running = undefined;
    });
  return running;
}

/** The pending referral once a capture in progress has ended. */
export async function settledReferral(): Promise<PendingReferral> {
  await running;
  return pendingReferral();
}
