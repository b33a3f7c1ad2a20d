import { useEffect, useState } from 'react';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Row, Stack } from '../layout/Arrange';
import { errorMessage } from '../states/errorMessage';
import { useOneAtATime } from '../states/useOneAtATime';
import { appLockStatus, setAppLockEnabled, unlockWithDevice } from './appLock';
import { NewPattern, NewPin } from './NewSecret';
import type { SecurityContextValue } from './securityContext';
import {
  isSecretMethod,
  patternSecret,
  SECURITY_METHODS,
  type SecretMethod,
  type SecurityMethod,
} from './securityMethods';

interface Notice {
  tone: 'info' | 'alert';
  text: string;
}

const NO_SCREEN_LOCK =
  'Set up a screen lock or fingerprint/face on this phone first (in the phone settings).';

/** Chooses how the account locks the application. */
export function LockMethodChooser({ api, noteMethod }: SecurityContextValue) {
  const [current, setCurrent] = useState<string>();
  const [entering, setEntering] = useState<SecretMethod>();
  const [notice, setNotice] = useState<Notice>();
  const { busy, run } = useOneAtATime();

  useEffect(() => {
    api.get().then(setCurrent, () => setCurrent('NONE'));
  }, [api]);

  if (current === undefined) return null;

  /** Has the service take the method, and the device's own lock follow it. */
  const save = async (method: SecurityMethod, atService: () => Promise<unknown>) => {
    setNotice(undefined);
    try {
      await atService();
      await setAppLockEnabled(method !== 'NONE' && !isSecretMethod(method));
    } catch (error) {
      setNotice({ tone: 'alert', text: errorMessage(error, 'Could not save.') });
      return;
    }
    setCurrent(method);
    setEntering(undefined);
    noteMethod(method);
    const text = method === 'NONE' ? 'App lock removed.' : 'Saved. Your lock is on.';
    setNotice({ tone: 'info', text });
  };

  const saveDeviceMethod = async (method: SecurityMethod) => {
    const { supported, enrolled } = await appLockStatus();
    if (!supported || !enrolled) setNotice({ tone: 'alert', text: NO_SCREEN_LOCK });
    else if (!(await unlockWithDevice('Confirm it is you'))) {
      setNotice({ tone: 'alert', text: 'Not changed.' });
    } else await save(method, () => api.setMethod(method));
  };

  const choose = (method: SecurityMethod) => {
    if (isSecretMethod(method)) setEntering(method);
    else if (method === 'NONE') run(() => save(method, () => api.setMethod(method)));
    else run(() => saveDeviceMethod(method));
  };

  const label = SECURITY_METHODS.find(({ code }) => code === current)?.label ?? '';
  return (
    <Stack gap={3}>
      <ThemedText variant="heading">App lock</ThemedText>
      <ThemedText tone="muted">
        {`Now: ${label}. Your PIN or pattern is typed only here and is never part of a chat. Fingerprint and face are checked by your phone.`}
      </ThemedText>
      {notice && <InlineAlert tone={notice.tone}>{notice.text}</InlineAlert>}
      {entering === 'APP_PIN' && (
        <NewPin
          busy={busy}
          onSave={(pin) => run(() => save('APP_PIN', () => api.setSecret('PIN', pin)))}
        />
      )}
      {entering === 'APP_PATTERN' && (
        <NewPattern
          busy={busy}
          onSave={(dots) =>
            run(() => save('APP_PATTERN', () => api.setSecret('PATTERN', patternSecret(dots))))
          }
        />
      )}
      {!entering && (
        <Row gap={2} wrap>
          {SECURITY_METHODS.map((method) => (
            <Button
              key={method.code}
              variant={method.code === current ? 'primary' : 'secondary'}
              disabled={busy}
              onPress={() => choose(method.code)}
            >
              {method.code === 'APP_PIN' && current === 'APP_PIN' ? 'Change my PIN' : method.label}
            </Button>
          ))}
        </Row>
      )}
    </Stack>
  );
}
