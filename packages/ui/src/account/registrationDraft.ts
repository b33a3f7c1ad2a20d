/** What a person tells about themselves to get an account. */
export interface RegistrationDetails {
  fullName: string;
  /** YYYY-MM-DD */
  dateOfBirth: string;
  /** In international form: "+" and digits. */
  phoneNumber: string;
  region: string;
  /** The district or city. */
  administrativeUnitId: string;
  invitationCode?: string;
}

/**
 * Details kept while a person goes back through Google to find out whether an uncertain sign-up went
 * through. It only travels between the account screens and is never stored.
 */
export interface RegistrationDraft {
  /** The `registrationIdentity` of the Google answer that the details belong to. */
  identity: string;
  email: string;
  /** Epoch milliseconds. */
  savedAt: number;
  details: RegistrationDetails;
}

const DRAFT_LIFETIME_MS = 15 * 60_000;
const IDENTITY = /^[0-9a-f]{64}$/;

/** The draft, when it is fresh and belongs to this very Google account. */
export function sameRegistrationDraft(
  draft: RegistrationDraft | null | undefined,
  identity: unknown,
  email: unknown,
  now: number = Date.now(),
): RegistrationDraft | undefined {
  if (!draft || typeof identity !== 'string' || !IDENTITY.test(identity)) return undefined;
  if (draft.identity !== identity || draft.email !== email) return undefined;
  const age = now - draft.savedAt;
  return Number.isFinite(draft.savedAt) && age >= 0 && age < DRAFT_LIFETIME_MS ? draft : undefined;
}

const UNCERTAIN_STATUSES: readonly number[] = [0, 408, 409, 410];

/**
 * Whether a failed sign-up may have made the account all the same, so that only another sign-in with
 * Google can tell.
 *
 * @param status the status of the failed answer; nothing when no answer came
 */
export const registrationNeedsGoogle = (status: number | undefined): boolean =>
  status === undefined ||
  UNCERTAIN_STATUSES.includes(status) ||
  status >= 500 ||
  (status >= 200 && status < 300);
