import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { setAuthChallengeHandler } from '../account/authChallenges';
import { isInForeground, onBackground, onForeground } from '../platform/appActivity';
import { AuthDemandLayer, type DemandRenderers } from './AuthDemandLayer';
import { type AuthDemand, createAuthDemands } from './authDemands';
import { LockableScreens } from './LockableScreens';
import { SecretUnlock } from './SecretUnlock';
import type { SecurityApi } from './securityApi';
import { SecurityContext } from './securityContext';
import { isSecretMethod, rememberedMethod, rememberMethod } from './securityMethods';

export interface SecurityProviderProps extends DemandRenderers {
  api: SecurityApi;
  /** Ends the sign-in, for whoever stands before a lock that isn't theirs. */
  onSignOut?: () => void;
  children?: ReactNode;
}

/**
 * Stands around the screens of a signed-in account: puts the service's demands to the person, and keeps
 * the screens behind the account's PIN or pattern.
 */
export function SecurityProvider({
  api,
  onSignOut,
  children,
  ...renderers
}: SecurityProviderProps) {
  const [demand, setDemand] = useState<AuthDemand>();
  const [demands] = useState(() => createAuthDemands(setDemand));
  /** The account's method. Until it is known, the screens stay unseen. */
  const [method, setMethod] = useState<string>();
  /** Whoever comes back has to show who they are, if the account has a lock. */
  const [wasLeft, setWasLeft] = useState(true);
  const lock = wasLeft && isSecretMethod(method) ? method : null;

  useEffect(() => {
    setAuthChallengeHandler(demands.ask);
    return () => {
      setAuthChallengeHandler();
      demands.declineShown();
    };
  }, [demands]);

  const follow = (newMethod: string) => {
    setMethod(newMethod);
    // A lock that is set later waits until the screens are left again.
    if (!isSecretMethod(newMethod) && isInForeground()) setWasLeft(false);
  };
  const noteMethod = (newMethod: string) => {
    rememberMethod(newMethod);
    follow(newMethod);
  };
  const readNote = useEffectEvent(async () =>
    follow((await rememberedMethod()) ?? method ?? 'NONE'),
  );
  const noteAnswer = useEffectEvent(noteMethod);
  useEffect(() => {
    let current = true;
    readNote()
      .then(api.get)
      .then(
        (answer) => current && noteAnswer(answer),
        () => {},
      );
    const stopLocking = onBackground(() => setWasLeft(true));
    // Another tab may have set, changed or removed the lock meanwhile.
    const stopReading = onForeground(() => readNote());
    return () => {
      current = false;
      stopLocking();
      stopReading();
    };
  }, [api]);

  const answeringApi = {
    requestCode: () => demands.answerWith(api.requestCode),
    stepUp: (proof: Parameters<SecurityApi['stepUp']>[0]) =>
      demands.answerWith(() => api.stepUp(proof)),
  };
  return (
    <SecurityContext value={{ api, noteMethod }}>
      <LockableScreens
        lock={
          method === undefined
            ? undefined
            : lock && (
                <SecretUnlock
                  api={answeringApi}
                  method={lock}
                  onUnlock={() => setWasLeft(false)}
                  onSignOut={onSignOut}
                />
              )
        }
      >
        {children}
      </LockableScreens>
      {demand && (
        <AuthDemandLayer key={demand.id} demand={demand} api={answeringApi} {...renderers} />
      )}
    </SecurityContext>
  );
}
