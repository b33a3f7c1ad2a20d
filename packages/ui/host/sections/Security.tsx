import { useState } from 'react';
import { Button } from '../../src/components/Button';
import { Stack } from '../../src/layout/Arrange';
import { PatternGrid } from '../../src/security/PatternGrid';
import { PinInput } from '../../src/security/PinInput';
import { SecuritySettings } from '../../src/security/SecuritySettings';
import { StepUpSheet } from '../../src/security/StepUpSheet';
import { Example } from '../Example';

/** Takes 1234 and sends 123456. */
const API = {
  requestCode: async () => '•• 567',
  stepUp: async (proof: { secret: string } | { code: string }) => {
    if (!['1234', '123456'].includes(Object.values(proof)[0] ?? '')) throw new Error('Not right.');
  },
};

export function Security() {
  const [pin, setPin] = useState('');
  const [dots, setDots] = useState<string[]>([]);
  const [asked, setAsked] = useState<string[]>();
  return (
    <Stack style={{ maxWidth: 480 }}>
      <PinInput label="PIN" value={pin} onChange={setPin} masked length={4} />
      <Example title="A pattern">
        <PatternGrid value={dots} onChange={setDots} />
      </Example>
      {['PIN', 'PATTERN', 'OTP'].map((method) => (
        <Button key={method} variant="secondary" onPress={() => setAsked([method])}>
          {`Ask who is there by ${method}`}
        </Button>
      ))}
      {asked && (
        <StepUpSheet
          api={API}
          action="refund an order"
          methods={asked}
          onDone={() => setAsked(undefined)}
        />
      )}
      <SecuritySettings />
    </Stack>
  );
}
