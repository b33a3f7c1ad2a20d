import { type ReactNode, useRef, useState } from 'react';
import { Button } from '../../components/Button';
import { errorMessage } from '../../states/errorMessage';
import { useStillShown } from '../../states/useStillShown';
import { type AppCode, type DeviceInfo, isApiError } from '../accountKit';
import { GoogleLogo } from './GoogleLogo';
import {
  beginGoogle,
  type GoogleFinishAnswer,
  type GooglePost,
  googlePlatformSupported,
  useGoogleReturn,
} from './googleReturn';

const START_FAILED = 'Could not reach Vemora. Check your connection and try again.';
const FINISH_FAILED =
  'Could not complete sign-in. Check your connection and tap Continue with Google to start again.';
const RETURN_LOST =
  'Google sign-in could not be completed. Tap Continue with Google to start again.';

/** What a return from Google brought. */
interface Return {
  finishToken: string;
  returnCode: string;
}

/** A finish that the service refused has its own words; any other may only have lost its way. */
function stepFailure(error: unknown, step: Return | 'start'): string {
  const refused = isApiError(error) && error.status < 500;
  if (step !== 'start' && !refused) return FINISH_FAILED;
  return errorMessage(error, START_FAILED);
}

interface Props {
  app: AppCode;
  post: GooglePost;
  /** Describes this device to the service. */
  device?: () => DeviceInfo;
  /** A refusal of the answer is shown like a failed sign-in. */
  onResult: (answer: GoogleFinishAnswer) => void | Promise<void>;
  /** Receives a text to show, or nothing when a new attempt begins. */
  onError: (text: string | undefined) => void;
  disabled?: boolean;
  label?: string;
  /** Shown under the button where the platform can't send a person to Google. */
  onUnavailable?: ReactNode;
}

/** Starts a sign-in with Google and finishes it when the person comes back. */
export function ContinueWithGoogle({
  app,
  post,
  device,
  onResult,
  onError,
  disabled = false,
  label = 'Continue with Google',
  onUnavailable,
}: Props) {
  const supported = googlePlatformSupported();
  const [busy, setBusy] = useState(false);
  const stillShown = useStillShown();
  const running = useRef<Return | 'start'>(undefined);
  /** A return that came before its own start had ended. */
  const heldBack = useRef<Return>(undefined);

  const finish = async ({ finishToken, returnCode }: Return) => {
    const body = { finishToken, returnCode, ...(device && { device: device() }) };
    const answer = (await post('/google/finish', body)) as GoogleFinishAnswer;
    if (stillShown()) await onResult(answer);
  };

  const run = async (first: Return | 'start') => {
    let step: Return | 'start' | undefined = first;
    setBusy(true);
    while (step) {
      running.current = step;
      onError(undefined);
      try {
        await (step === 'start' ? beginGoogle(post, app, 'LOGIN') : finish(step));
      } catch (error) {
        if (stillShown()) onError(stepFailure(error, step));
      }
      step = stillShown() ? heldBack.current : undefined;
      heldBack.current = undefined;
    }
    running.current = undefined;
    setBusy(false);
  };

  useGoogleReturn(
    app,
    'LOGIN',
    (finishToken, returnCode) => {
      const returned = { finishToken, returnCode };
      if (running.current === 'start') heldBack.current = returned;
      else if (!running.current) run(returned);
    },
    () => onError(RETURN_LOST),
  );

  return (
    <>
      <Button
        variant="secondary"
        size="lg"
        block
        accessibilityLabel={label}
        loading={busy}
        disabled={disabled || !supported}
        onPress={() => {
          if (!running.current) run('start');
        }}
      >
        <GoogleLogo />
        {label}
      </Button>
      {!supported && onUnavailable}
    </>
  );
}
