import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { setAuthChallengeHandler } from '../account/authChallenges';
import { AuthDemandLayer, type DemandRenderers } from './AuthDemandLayer';
import { type AuthDemand, createAuthDemands } from './authDemands';
import { CouldNotOpen } from './CouldNotOpen';
import { LockableScreens } from './LockableScreens';
import { SecretUnlock } from './SecretUnlock';
import type { SecurityApi } from './securityApi';
import { SecurityContext } from './securityContext';
import { isSecretMethod, rememberedMethod, rememberMethod } from './securityMethods';
import { useBackgroundLock } from './useBackgroundLock';

export interface SecurityProviderProps extends DemandRenderers {
  api: SecurityApi;
  children?: ReactNode;
}

/**
 * Stands around the screens of a signed-in account: puts the service's demands to the person, and keeps
 * the screens behind the account's PIN or pattern.
 */
export function SecurityProvider({ api, children, ...renderers }: SecurityProviderProps) {
  const [demand, setDemand] = useState<AuthDemand>();
  const [demands] = useState(() => createAuthDemands(setDemand));
  const [ownMethod, setOwnMethod] = useState<string>();
  const { lock, open, tryAgain } = useBackgroundLock(async () => {
    const method = await rememberedMethod(ownMethod);
    // Another tab may have changed it since.
    if (ownMethod !== undefined) setOwnMethod(method);
    return isSecretMethod(method) ? method : null;
  });

  useEffect(() => {
    setAuthChallengeHandler(demands.ask);
    return () => {
      setAuthChallengeHandler();
      demands.declineShown();
    };
  }, [demands]);

  const noteMethod = (method: string) => {
    rememberMethod(method);
    setOwnMethod(method);
    // The lock may have come from the method of whoever used this device before.
    if (!isSecretMethod(method)) open();
  };
  const noteOwnMethod = useEffectEvent(noteMethod);
  useEffect(() => {
    let current = true;
    api.get().then(
      (method) => current && noteOwnMethod(method),
      () => {},
    );
    return () => {
      current = false;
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
          tryAgain ? (
            <CouldNotOpen onTryAgain={tryAgain} />
          ) : (
            lock && (
              <SecretUnlock
                api={answeringApi}
                method={isSecretMethod(ownMethod) ? ownMethod : lock}
                onUnlock={open}
              />
            )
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
