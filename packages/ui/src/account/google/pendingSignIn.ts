import { ofThisTab } from '../../platform/otherTabs';
import { type AppCode, accountKitConfig } from '../accountKit';
import type { AccountEntry } from '../accountStack';
import { secureDelete, secureGet, secureSet } from './quietSecureStore';

/** "LOGIN" signs in or up; "LINK" links Google to the account that is signed in. */
export type GooglePurpose = 'LOGIN' | 'LINK';

/** What the device must remember while the person is with Google. */
export interface PendingGoogleSignIn {
  finishToken: string;
  purpose: GooglePurpose;
  /** Epoch milliseconds. */
  savedAt: number;
}

const LIFETIME_MS = 10 * 60_000;
/** Two people may be with Google at once, each in a tab of their own. */
const pendingKey = (app: AppCode) => `vemora.googleSignIn.${app}${ofThisTab()}`;

function parsePending(text: string): PendingGoogleSignIn | undefined {
  try {
    const { finishToken, purpose, savedAt } = JSON.parse(text) as Partial<PendingGoogleSignIn>;
    if (typeof finishToken !== 'string' || finishToken === '') return undefined;
    if (purpose !== 'LOGIN' && purpose !== 'LINK') return undefined;
    if (typeof savedAt !== 'number') return undefined;
    return { finishToken, purpose, savedAt };
  } catch {
    return undefined;
  }
}

function isInTime({ savedAt }: { savedAt: number }): boolean {
  const age = Date.now() - savedAt;
  return age >= 0 && age < LIFETIME_MS;
}

/** Gives whether the device really keeps the record: without it the return can't be finished. */
export async function savePendingSignIn(
  app: AppCode,
  finishToken: string,
  purpose: GooglePurpose,
): Promise<boolean> {
  const text = JSON.stringify({ finishToken, purpose, savedAt: Date.now() });
  await secureSet(pendingKey(app), text);
  return (await secureGet(pendingKey(app))) === text;
}

/** What is kept under a key; what is damaged or too old is deleted. */
async function readInTime<Kept extends { savedAt: number }>(
  key: string,
  parse: (text: string) => Kept | undefined,
): Promise<Kept | undefined> {
  const text = await secureGet(key);
  if (text === undefined) return undefined;
  const kept = parse(text);
  if (kept && isInTime(kept)) return kept;
  await secureDelete(key);
  return undefined;
}

export const readPendingSignIn = (app: AppCode): Promise<PendingGoogleSignIn | undefined> =>
  readInTime(pendingKey(app), parsePending);

/** What the person went to Google for, however long ago. */
export async function pendingPurpose(app: AppCode): Promise<GooglePurpose | undefined> {
  const text = await secureGet(pendingKey(app));
  return text === undefined ? undefined : parsePending(text)?.purpose;
}

export const deletePendingSignIn = (app: AppCode): Promise<void> => secureDelete(pendingKey(app));

interface CodeStep {
  screen: AccountEntry;
  savedAt: number;
}

function parseCodeStep(text: string): CodeStep | undefined {
  try {
    const { screen, savedAt } = JSON.parse(text) as Partial<CodeStep>;
    return screen && typeof savedAt === 'number' ? { screen, savedAt } : undefined;
  } catch {
    return undefined;
  }
}

const codeKey = (app: AppCode) => `vemora.signInCode.${app}${ofThisTab()}`;

/** Keeps the screen that waits for a code, over a reload of its tab and while the person looks into their mail. */
export const keepCodeStep = (app: AppCode, screen: AccountEntry | undefined): Promise<void> =>
  screen?.params?.twoStep || screen?.params?.link
    ? secureSet(codeKey(app), JSON.stringify({ screen, savedAt: Date.now() }))
    : secureDelete(codeKey(app));

/** Its code was taken or has expired: a reload must not ask for it again. */
export const forgetCodeStep = (): Promise<void> => keepCodeStep(accountKitConfig().app, undefined);

export const keptCodeStep = async (app: AppCode): Promise<AccountEntry | undefined> =>
  (await readInTime(codeKey(app), parseCodeStep))?.screen;
