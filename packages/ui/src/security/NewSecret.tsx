import { useState } from 'react';
import { Button } from '../components/Button';
import { ThemedText } from '../components/Text';
import { Row } from '../layout/Arrange';
import { PatternGrid } from './PatternGrid';
import { PinInput } from './PinInput';
import { LEAST_LENGTH, MOST_DIGITS } from './securityMethods';

interface Props<Secret> {
  busy: boolean;
  onSave: (secret: Secret) => void;
}

/** A new PIN, typed twice. */
export function NewPin({ busy, onSave }: Props<string>) {
  const [pin, setPin] = useState('');
  const [repeated, setRepeated] = useState('');
  const ready = pin.length >= LEAST_LENGTH && pin === repeated;
  const field = {
    length: MOST_DIGITS,
    masked: true,
    onSubmit: () => {
      if (ready && !busy) onSave(pin);
    },
  };
  return (
    <>
      <PinInput {...field} autoFocus label="New PIN (4-6 digits)" value={pin} onChange={setPin} />
      <PinInput
        {...field}
        label="Type it again"
        value={repeated}
        onChange={setRepeated}
        error={repeated && repeated !== pin ? 'Not the same PIN yet.' : undefined}
      />
      <Button loading={busy} disabled={!ready} onPress={() => onSave(pin)}>
        Save PIN
      </Button>
    </>
  );
}

/** A new pattern, as the names of its dots in their order. */
export function NewPattern({ busy, onSave }: Props<string[]>) {
  const [dots, setDots] = useState<string[]>([]);
  return (
    <>
      <ThemedText>{`Join at least ${LEAST_LENGTH} dots.`}</ThemedText>
      <PatternGrid value={dots} onChange={setDots} />
      <Row gap={2}>
        <Button loading={busy} disabled={dots.length < LEAST_LENGTH} onPress={() => onSave(dots)}>
          Save pattern
        </Button>
        <Button variant="secondary" disabled={busy} onPress={() => setDots([])}>
          Clear
        </Button>
      </Row>
    </>
  );
}
