/*
 * Takes an e-mail address and proves it by a code that is sent to it. What is drawn depends on
 * three things: the typed text, the state that the host hands down and the address that a code was
 * last asked for. A verified address shows a badge, another non-empty one shows either the send
 * button or the code entry. Verifying doesn't set the badge itself; that waits for the host's new
 * `state`.
 */
import { useState } from 'react';
import { type AskedCode, askForCode } from '../../account/authScreen/askForCode';
import { CodeEntry } from '../../account/authScreen/CodeEntry';
import { secondsFromNow } from '../../account/authScreen/useCountdown';
import { VerifiedBadge } from '../../account/authScreen/VerifiedBadge';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { TextInput } from '../../components/TextInput';
import { Stack } from '../../layout/Arrange';
import { useOneAtATime } from '../../states/useOneAtATime';
import { useFailureText } from '../form/useFailureText';
import type { ContactLineProps } from './contactLineProps';
import { isSavedContact, sameContact } from './sameContact';
import { useTypedContact } from './useTypedContact';

/**
 * A code belongs to the address it was asked for, so the two are kept together.
 */
interface SentCode extends AskedCode {
  address: string;
}

/** An e-mail address that is proved by a code. */
export function EmailLine({ label, state, sendCode, verify, testID, ...host }: ContactLineProps) {
  const { typed, type } = useTypedContact(host);
  const [sent, setSent] = useState<SentCode>();
  const { busy, run } = useOneAtATime();
  const { error, telling, tell } = useFailureText();

  const address = typed.trim();
  const verified = isSavedContact('EMAIL', state, typed) && state.verified;
  // Saving the form first may bring the address back in small letters.
  const sentHere = sent && sameContact('EMAIL', sent.address, address) ? sent : undefined;

  // If the request throws, setSent isn't reached and no code entry opens.
  const requestCode = () =>
    telling(async () => {
      const asked = await askForCode(() => sendCode('EMAIL', address));
      setSent({ address, ...asked });
    });
  // A failed resend leaves `sent` as it was, so the earlier code can still be typed. A successful
  // one replaces the whole record, and an earlier `isUncertain` goes with it.
  const requestAnother = () =>
    telling(async () => {
      const { resendAfterSeconds } = await sendCode('EMAIL', address);
      setSent({ address, resendAt: secondsFromNow(resendAfterSeconds ?? 0) });
    });

  /** Its failure is told where the code is typed. */
  const check = async ({ address: proved }: SentCode, code: string) => {
    // Clears what an earlier send or resend left, so that it doesn't stand beside the result of
    // this check.
    tell(undefined);
    await verify('EMAIL', proved, code);
    // The address may have been changed and another code requested while the check ran. Only the
    // record of the address just proved is dropped.
    setSent((latest) => (latest?.address === proved ? undefined : latest));
  };

  return (
    <Stack gap={2}>
      <TextInput
        label={label}
        value={typed}
        onChangeText={(text) => {
          type(text);
          // Other letter case or outer spaces keep the code entry open. Any other change forgets
          // the code for good, so typing the first address again brings back the send button.
          if (sent && !sameContact('EMAIL', sent.address, text)) setSent(undefined);
        }}
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        testID={`${testID}-value`}
      />
      {verified && <VerifiedBadge testID={`${testID}-verified`} />}
      {!verified && address !== '' && !sentHere && (
        <Button
          size="sm"
          variant="secondary"
          loading={busy}
          onPress={() => run(requestCode)}
          testID={`${testID}-send`}
        >
          Send code
        </Button>
      )}
      {!verified && address !== '' && sentHere && (
        <CodeEntry
          label="Six-digit code"
          sentMessage={`We sent a code to ${sentHere.address}.`}
          isUncertain={sentHere.isUncertain}
          resendAt={sentHere.resendAt}
          onResend={() => requestAnother().catch(() => false)}
          onVerify={(code) => check(sentHere, code)}
          testID={`${testID}-code`}
        />
      )}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
    </Stack>
  );
}
