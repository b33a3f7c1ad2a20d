import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { ThemedText } from '../../components/Text';
import { Stack } from '../../layout/Arrange';
import { errorMessage } from '../../states/errorMessage';
import { useLatestRead } from '../../states/useLatestRead';
import type { AppCode, DeviceInfo } from '../accountKit';
import {
  beginGoogle,
  type GooglePost,
  googlePlatformSupported,
  useGoogleReturn,
} from './googleReturn';

interface LinkStatus {
  /** Absent while it is being read. */
  available?: boolean;
  linked: boolean;
  /** The linked Google address, masked. */
  destination?: string | null;
}

interface LinkFinishAnswer {
  status: string;
  destination?: string | null;
}

interface LinkMessage {
  tone: 'alert' | 'success' | 'info';
  text: string;
}

export interface GoogleLinkState extends LinkStatus {
  /** Also while the person is with Google. */
  busy: boolean;
  message?: LinkMessage;
  /** Sends the person to Google to choose the account. */
  link(): void;
}

/** For hosts that confirm a link in their own words. */
export const GOOGLE_LINK_REQUIRED = (destination: string): string =>
  `${destination} is already a Vemora account. Enter the code we sent there to open it with Google from now on.`;

const failure = (error: unknown): LinkMessage => ({
  tone: 'alert',
  text: errorMessage(error, 'Something went wrong. Please try again.'),
});

function outcome({ status, destination }: LinkFinishAnswer): LinkMessage | undefined {
  if (status === 'CANCELLED') {
    return { tone: 'info', text: 'Linking was cancelled. Nothing changed.' };
  }
  if (status !== 'LINKED') return undefined;
  const text = destination
    ? `Google account ${destination} linked. You can now continue with Google.`
    : 'Google account linked.';
  return { tone: 'success', text };
}

/** Links a Google account to the account that is signed in. */
export function useGoogleLink(
  app: AppCode,
  post: GooglePost,
  get: (path: string) => Promise<unknown>,
  device?: () => DeviceInfo,
): GoogleLinkState {
  const [status, setStatus] = useState<LinkStatus>({ linked: false });
  const [busy, setBusy] = useState(false);
  const [message, setMessage] = useState<LinkMessage>();
  const working = useRef(false);
  const beginRead = useLatestRead();

  const setWorking = (value: boolean) => {
    working.current = value;
    setBusy(value);
  };

  /** A failed read changes nothing: at first no link is offered, later what is known stays. */
  const readStatus = async () => {
    const isLatest = beginRead();
    const answer = (await get('/security/google').catch(() => undefined)) as LinkStatus | undefined;
    if (isLatest()) setStatus((known) => ({ available: false, ...(answer ?? known) }));
  };
  const readAtFirst = useEffectEvent(readStatus);
  useEffect(() => {
    readAtFirst();
  }, []);

  const link = async () => {
    if (working.current) return;
    setWorking(true);
    setMessage(undefined);
    try {
      await beginGoogle(post, app, 'LINK');
      // A browser goes on here once the person came back by "Back"; a phone while they are with Google.
      if (Platform.OS === 'web') setWorking(false);
    } catch (error) {
      setMessage(failure(error));
      setWorking(false);
    }
  };

  const finish = async (finishToken: string, returnCode: string) => {
    setWorking(true);
    try {
      const body = { finishToken, returnCode, ...(device && { device: device() }) };
      const answer = (await post('/security/google/finish', body)) as LinkFinishAnswer;
      setMessage(outcome(answer));
      if (answer.status === 'LINKED') {
        setStatus((known) => ({ ...known, linked: true, destination: answer.destination }));
      }
      await readStatus();
    } catch (error) {
      setMessage(failure(error));
    }
    setWorking(false);
  };
  useGoogleReturn(app, 'LINK', finish, () => {
    setMessage(failure(undefined));
    setWorking(false);
  });

  return {
    ...status,
    available: googlePlatformSupported() && status.available,
    busy,
    message,
    link,
  };
}

/** Says whether a Google account is linked, and offers to link one. */
export function GoogleLinkPanel({ state }: { state: GoogleLinkState }) {
  const { linked, destination, message, busy, link } = state;
  return (
    <Stack gap={3}>
      <ThemedText variant="bodySmall">
        {linked
          ? `This account signs in with ${destination || 'your Google account'}, in every Vemora app. It cannot be unlinked, because Google is the only way in — ask Vemora support to move the account to a different Google account.`
          : 'This account has no Google account linked yet, so it cannot sign in again once you sign out. Link one now; we will ask you to confirm it is you first.'}
      </ThemedText>
      {message && <InlineAlert tone={message.tone}>{message.text}</InlineAlert>}
      {!linked && (
        <Button loading={busy} disabled={busy} onPress={link}>
          Link Google account
        </Button>
      )}
    </Stack>
  );
}
