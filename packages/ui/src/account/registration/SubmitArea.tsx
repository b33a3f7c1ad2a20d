/*
 * Shows the message about the form as a whole and a single button below it. That button sends the
 * form, or, once the outcome of a sign-up is uncertain, leads to Google instead; both show the
 * same busy state.
 */
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import type { Registration } from './useRegistration';

/** What is wrong with the form as a whole, and the way on. */
export function SubmitArea({ registration }: { registration: Registration }) {
  const { message, busy, uncertain, submit, settleThroughGoogle } = registration;
  return (
    <>
      {message && <InlineAlert tone="alert">{message}</InlineAlert>}
      {uncertain ? (
        <Button
          size="lg"
          block
          testID="registration-recover-google"
          loading={busy}
          onPress={settleThroughGoogle}
        >
          Continue with Google
        </Button>
      ) : (
        <Button size="lg" block testID="registration-submit" loading={busy} onPress={submit}>
          Create account
        </Button>
      )}
    </>
  );
}
