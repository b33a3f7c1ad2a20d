import { useState } from 'react';
import { Button } from '../components/Button';
import { Card } from '../components/Card';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { Stack } from '../layout/Arrange';
import { errorMessage } from '../states/errorMessage';
import { useOneAtATime } from '../states/useOneAtATime';
import { useStillShown } from '../states/useStillShown';
import { captureHandoverPlace, type HandoverPlace } from './handoverPlace';
import { isAlive, useExpired, validUntil } from './pinLife';
import { SpokenPin } from './SpokenPin';

export interface HandoverPinGrant {
  pin: string;
  expires_at?: string | null;
  /** What to do with the PIN. */
  instruction?: string | null;
}

export interface ShowHandoverPinProps {
  title: string;
  description?: string;
  generate: (place: HandoverPlace) => Promise<HandoverPinGrant>;
  buttonLabel?: string;
  onShown?: (grant: HandoverPinGrant) => void;
  testID?: string;
}

const FOUR_DIGITS = /^[0-9]{4}$/;

/** A text and not a number, since PINs may begin with 0. */
const isGood = (grant: HandoverPinGrant | null | undefined): grant is HandoverPinGrant =>
  typeof grant?.pin === 'string' && FOUR_DIGITS.test(grant.pin) && isAlive(grant.expires_at);

/** For whoever takes a parcel: the PIN that they read to the person handing it over. */
export function ShowHandoverPin({
  title,
  description = 'Check the parcel first, then show your PIN.',
  generate,
  buttonLabel = 'Show PIN',
  onShown,
  testID,
}: ShowHandoverPinProps) {
  const [grant, setGrant] = useState<HandoverPinGrant>();
  const [everShown, setEverShown] = useState(false);
  const [error, setError] = useState<string>();
  const { busy, run } = useOneAtATime();
  const stillShown = useStillShown();
  const expired = useExpired(grant?.expires_at);
  const live = grant && !expired;

  const show = () =>
    run(async () => {
      setGrant(undefined);
      setError(undefined);
      const place = await captureHandoverPlace();
      if (!stillShown()) return;
      let given: HandoverPinGrant;
      try {
        given = await generate(place);
        if (!isGood(given)) throw new Error('Could not get a valid PIN. Check again.');
      } catch (failure) {
        setError(errorMessage(failure, 'Something went wrong. Try again.'));
        return;
      }
      if (!stillShown()) return;
      setGrant(given);
      setEverShown(true);
      onShown?.(given);
    });

  return (
    <Card testID={testID}>
      <Stack gap={3}>
        <ThemedText variant="subheading">{title}</ThemedText>
        {live ? (
          <>
            <SpokenPin pin={grant.pin} spokenAs="PIN" testID={testID && `${testID}-pin`} />
            <ThemedText>
              {grant.instruction || 'Read this PIN to the person handing the parcel to you.'}
            </ThemedText>
            <ThemedText variant="bodySmall" tone="muted">
              {validUntil(grant.expires_at)}Works once. Never send it in a message.
            </ThemedText>
          </>
        ) : (
          <ThemedText aria-live="polite">
            {grant ? 'This PIN expired. Tap for a new one.' : description}
          </ThemedText>
        )}
        {error && <InlineAlert tone="alert">{error}</InlineAlert>}
        <Button
          variant={live ? 'secondary' : 'primary'}
          disabled={busy}
          onPress={show}
          testID={testID && `${testID}-show`}
        >
          {everShown ? 'New PIN' : buttonLabel}
        </Button>
      </Stack>
    </Card>
  );
}
