import { pageContext } from '../platform/pageContext';

const STORAGE_KEY = 'vemora.workerInvite';
const INVITE_CODE = /^W[A-Z2-9]{10}$/;

/** The code of the worker who invited this person. On a phone it lives as long as the process. */
let pending: string | undefined;

function validCode(text: string | null | undefined): string | undefined {
  const code = text?.trim().toUpperCase();
  return code && INVITE_CODE.test(code) ? code : undefined;
}

/** Keeps a typed or linked code. An invalid one changes nothing and gives false. */
export function setWorkerInvite(text: string): boolean {
  const code = validCode(text);
  if (!code) return false;
  pending = code;
  pageContext?.write(STORAGE_KEY, code);
  return true;
}

export function pendingWorkerInvite(): string | undefined {
  pending ??= validCode(pageContext?.read(STORAGE_KEY));
  return pending;
}

export function clearWorkerInvite(): void {
  pending = undefined;
  pageContext?.remove(STORAGE_KEY);
}

// The page's address counts once, at the start: a code that was cleared or replaced since must not
// come back from it.
setWorkerInvite(pageContext?.parameter('invite') ?? '');
