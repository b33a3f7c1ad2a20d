import { useState } from 'react';
import { onboardingApi } from '../account/onboardingApi';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Stack } from '../layout/Arrange';

type Channel = Parameters<typeof onboardingApi.validateInvitationCode>[1];

const CHANNELS: Readonly<Record<string, Channel | undefined>> = {
  MERCHANT: 'MERCHANT',
  MERCHANT_COMPANY: 'MERCHANT',
  RIDER: 'DELIVERY_PARTNER',
  DELIVERY_COMPANY: 'DELIVERY_PARTNER',
  PUDO_OPERATOR: 'PUDO_PARTNER',
  PUDO_COMPANY: 'PUDO_PARTNER',
};
const TEST_IDS: Readonly<Record<string, string | undefined>> = {
  MERCHANT: 'biz-referral',
  MERCHANT_COMPANY: 'co-referral',
};

const ACCEPTED = 'Invitation code accepted for this registration.';
const UNAVAILABLE = 'This code is unavailable for this registration. You can continue without it.';
const UNCHECKED = 'Could not check this code. You can retry or continue with your application.';

interface Props {
  /** Of the application. */
  kind: string;
  value: string;
  onChange: (text: string) => void;
}

/** The code of the partner who invited somebody. Checking it only informs: nothing waits for it. */
export function PartnerInvitationCode({ kind, value, onChange }: Props) {
  const [outcome, setOutcome] = useState<{ code: string; text: string }>();
  const [checking, setChecking] = useState(false);
  const channel = CHANNELS[kind];
  if (!channel) return null;

  const code = value.trim();
  const type = (text: string) => {
    setOutcome(undefined);
    onChange(text);
  };
  const check = async () => {
    setChecking(true);
    const text = await onboardingApi.validateInvitationCode(code, channel).then(
      ({ valid }) => (valid ? ACCEPTED : UNAVAILABLE),
      () => UNCHECKED,
    );
    setOutcome({ code, text });
    setChecking(false);
  };

  return (
    <Stack gap={2}>
      <TextInput
        label="Invitation Code (optional)"
        autoCapitalize="characters"
        autoCorrect={false}
        maxLength={32}
        value={value}
        onChangeText={type}
        testID={TEST_IDS[kind] ?? 'partner-invitation-code'}
      />
      {code !== '' && (
        <Button size="sm" variant="secondary" loading={checking} onPress={check}>
          Check code
        </Button>
      )}
      {outcome?.code === code && (
        <ThemedText variant="bodySmall" tone="muted" aria-live="polite">
          {outcome.text}
        </ThemedText>
      )}
    </Stack>
  );
}
