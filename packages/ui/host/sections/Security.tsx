/*
 * Shows the PIN and pattern inputs, a step-up sheet for each method and the security settings. The
 * two inputs keep their values here, while the sheets share one small API that answers from
 * memory.
 */
import { useState } from 'react';
import { Stack } from '../../src/layout/Arrange';
import { PatternGrid } from '../../src/security/PatternGrid';
import { PinInput } from '../../src/security/PinInput';
import { SecuritySettings } from '../../src/security/SecuritySettings';
import { StepUpSheet } from '../../src/security/StepUpSheet';
import { Example } from '../Example';
import { nothing } from '../samples';

/**
 * Each sheet gets a list of one method, so it has nothing else to offer.
 */
const METHODS = ['APP_PIN', 'APP_PATTERN', 'CODE'];

/** Takes 1234 and sends 123456. */
const API = {
  requestCode: async () => '•• 567',
  stepUp: async (proof: { secret: string } | { code: string }) => {
    // Reads the proof's first value whatever its field is called, so a secret and a code are
    // checked against the same two texts; { code: '1234' } passes as well.
    if (!['1234', '123456'].includes(Object.values(proof)[0] ?? '')) throw new Error('Not right.');
  },
};

export function Security() {
  const [pin, setPin] = useState('');
  const [dots, setDots] = useState<string[]>([]);
  return (
    <Stack style={{ maxWidth: 480 }}>
      <PinInput label="PIN" value={pin} onChange={setPin} masked length={4} />
      <Example title="A pattern">
        <PatternGrid value={dots} onChange={setDots} />
      </Example>
      {METHODS.map((method) => (
        <StepUpSheet
          key={method}
          api={API}
          action="refund an order"
          methods={[method]}
          onDone={nothing}
        />
      ))}
      <SecuritySettings />
    </Stack>
  );
}
