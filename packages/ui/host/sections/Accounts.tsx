/*
 * Shows the account screens in two ways. At the top the whole sign-in flow runs as the customer
 * application, with a request function that fails on each call. Under it stand single parts of
 * those screens, such as chips, password and code entry, fed from local state or from fixed values
 * so that a given look, for example a missing choice, is there at once.
 */
import { useState } from 'react';
import { VemoraAccountFlow } from '../../src/account/AccountFlow';
import { ChoiceChips } from '../../src/account/authScreen/ChoiceChips';
import { CodeEntry } from '../../src/account/authScreen/CodeEntry';
import { PasswordField } from '../../src/account/authScreen/PasswordField';
import { SentNotice } from '../../src/account/authScreen/SentNotice';
import { StepProgress } from '../../src/account/authScreen/StepProgress';
import { VerifiedBadge } from '../../src/account/authScreen/VerifiedBadge';
import { Stack } from '../../src/layout/Arrange';
import { AsApplication } from '../AsApplication';
import { Example } from '../Example';
import { nothing } from '../samples';

/**
 * Being async, it gives back a rejected promise rather than throwing at the caller, so the flow
 * meets it the way it would meet a failed request.
 */
const noService = async () => {
  throw new Error('There is no service behind this page.');
};

const LANGUAGES = ['English', 'Luganda', 'Swahili'].map((name) => ({ value: name, label: name }));

/** Takes 123456. */
async function checkCode(code: string) {
  // A wrong code is reported by throwing, a right one by resolving with nothing: 123456 passes,
  // 123457 rejects with this message.
  if (code !== '123456') throw new Error('This code is not right.');
}

export function Accounts() {
  // Undefined stands for no language chosen yet, the same value that the chips with the error are
  // held at.
  const [language, setLanguage] = useState<string>();
  const [password, setPassword] = useState('');
  return (
    <Stack>
      <Example title="The way into an account" height={600}>
        <AsApplication app="CUSTOMER" request={noService}>
          <VemoraAccountFlow onSignedIn={nothing} />
        </AsApplication>
      </Example>
      <Stack style={{ maxWidth: 480 }}>
        <StepProgress step={2} of={4} />
        <ChoiceChips label="Language" options={LANGUAGES} value={language} onChange={setLanguage} />
        <ChoiceChips
          label="Language, missing"
          options={LANGUAGES}
          value={undefined}
          onChange={nothing}
          error="Choose a language."
        />
        <PasswordField label="Password" value={password} onChangeText={setPassword} isNew />
        <CodeEntry
          label="Email code (123456 is right)"
          onVerify={checkCode}
          onResend={async () => {}}
          testID="code"
        />
        <SentNotice>We sent a code to g•••@vemora.example.</SentNotice>
        <VerifiedBadge />
      </Stack>
    </Stack>
  );
}
