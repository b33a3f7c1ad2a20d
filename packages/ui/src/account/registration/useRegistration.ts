import { useRef, useState } from 'react';
import { useStillShown } from '../../states/useStillShown';
import { accountApi, type GoogleSignupDemand } from '../accountApi';
import { deviceInfo, isApiError } from '../accountKit';
import { useAccountLogin, useAccountNavigation } from '../accountNav';
import {
  type RegistrationDetails,
  type RegistrationDraft,
  sameRegistrationDraft,
} from '../registrationDraft';
import { type BirthDateChoice, registrationUnitOptions } from '../registrationRules';
import {
  checkDetails,
  type FieldErrors,
  type RegistrationField,
  type RegistrationValues,
  startingValues,
} from './checkDetails';
import type { RegistrationMode } from './registrationModes';
import { failedSignup, requireCustomerSession } from './signupOutcome';
import { useLocations } from './useLocations';

const EXPIRED = 'Your registration has expired. Continue with Google to start again.';

export type Registration = ReturnType<typeof useRegistration>;

/** Everything that a registration form holds and does, whatever it looks like. */
export function useRegistration(
  google: GoogleSignupDemand,
  carriedDraft: RegistrationDraft | undefined,
  mode: RegistrationMode,
) {
  const { email, registrationIdentity } = google;
  const nav = useAccountNavigation();
  const { login } = useAccountLogin();
  const stillShown = useStillShown();
  const [draft] = useState(() =>
    mode.settlesThroughGoogle
      ? sameRegistrationDraft(carriedDraft, registrationIdentity, email)
      : undefined,
  );
  const [values, setValues] = useState(() => startingValues(google.fullName, draft?.details));
  const [errors, setErrors] = useState<FieldErrors>({});
  const [message, setMessage] = useState<string>();
  const [busy, setBusy] = useState(false);
  /** What was sent with a sign-up that may have gone through. */
  const [uncertain, setUncertain] = useState<RegistrationDetails>();
  const { locations, error: locationsError, reload } = useLocations(mode.strictLocations);
  // A second press can come before the next drawing.
  const running = useRef(false);
  const locked = busy || uncertain !== undefined;

  const change = (changes: Partial<RegistrationValues>, settled: readonly RegistrationField[]) => {
    if (locked) return;
    // A browser fills in several fields at once, so each change builds on the one before.
    setValues((current) => ({ ...current, ...changes }));
    setErrors((current) => {
      const left = { ...current };
      for (const field of settled) delete left[field];
      return left;
    });
  };

  const submit = async () => {
    if (running.current || locked) return;
    setMessage(undefined);
    const check = checkDetails(values, locations, mode);
    setErrors('errors' in check ? check.errors : {});
    if ('errors' in check) return;

    running.current = true;
    setBusy(true);
    try {
      const { details } = check;
      const answer = await accountApi.googleSignup(google.googleSignupToken, details, deviceInfo());
      if (mode.settlesThroughGoogle) requireCustomerSession(answer);
      // After a finished sign-in the form stays locked until the flow gives way to the application.
      if (stillShown()) await login(answer);
    } catch (failure) {
      if (!stillShown()) return;
      const outcome = failedSignup(failure, mode.settlesThroughGoogle);
      if (outcome.errors) setErrors(outcome.errors);
      setMessage(outcome.message);
      if (outcome.uncertain) setUncertain(check.details);
      running.current = false;
      setBusy(false);
      const signupExpired = isApiError(failure) && failure.status === 410;
      if (signupExpired && !mode.settlesThroughGoogle) nav.replace('SignIn', { ended: EXPIRED });
    }
  };

  /** Goes back through Google, with the details in case there is no account after all. */
  const settleThroughGoogle = () => {
    if (running.current || !uncertain) return;
    running.current = true;
    setBusy(true);
    const identity = registrationIdentity ?? '';
    const kept = { identity, email, savedAt: Date.now(), details: uncertain };
    nav.replace('SignIn', {
      registrationRecovery: true,
      registrationDraft: sameRegistrationDraft(kept, identity, email),
    });
  };

  return {
    mode,
    email,
    values,
    errors,
    message,
    busy,
    locked,
    restored: draft !== undefined,
    uncertain: uncertain !== undefined,
    locations,
    locationsError,
    districts: registrationUnitOptions(locations?.units ?? [], values.region, mode.namesDistricts),
    type: (field: 'fullName' | 'phoneNumber' | 'invitationCode', text: string) =>
      change({ [field]: text }, mode.typingClearsErrors ? [field] : []),
    chooseBirthDate: (part: Partial<BirthDateChoice>) =>
      change({ dateOfBirth: { ...values.dateOfBirth, ...part } }, ['dateOfBirth']),
    chooseRegion: (region: string) => {
      if (mode.strictLocations && region === values.region) return;
      change({ region, administrativeUnitId: '' }, ['region', 'administrativeUnitId']);
    },
    chooseDistrict: (administrativeUnitId: string) =>
      change({ administrativeUnitId }, ['administrativeUnitId']),
    reloadLocations: () => {
      if (locked) return;
      change({ region: '', administrativeUnitId: '' }, ['region', 'administrativeUnitId']);
      reload();
    },
    submit,
    settleThroughGoogle,
  };
}
