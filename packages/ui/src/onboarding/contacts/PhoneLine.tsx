import { useState } from 'react';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { TextInput } from '../../components/TextInput';
import { Stack } from '../../layout/Arrange';
import { useOneAtATime } from '../../states/useOneAtATime';
import { useFailureText } from '../form/useFailureText';
import type { ContactLineProps } from './contactLineProps';
import { isSavedContact } from './sameContact';
import { useTypedContact } from './useTypedContact';

/** A phone number, to which no code is ever sent. It is saved with the host's form, or by itself. */
export function PhoneLine({ label, state, verify, testID, ...host }: ContactLineProps) {
  const { typed, type } = useTypedContact(host);
  const [saved, setSaved] = useState<string>();
  const { busy, run } = useOneAtATime();
  const { error, telling } = useFailureText();

  const number = typed.trim();
  const savesItself = !host.onChange;
  // The service keeps the number in international form, which may be the one that it held before.
  const isSaved = isSavedContact('WHATSAPP', state, typed) || number === saved;
  const save = () =>
    telling(async () => {
      await verify('WHATSAPP', number, '');
      setSaved(number);
    });

  return (
    <Stack gap={2}>
      <TextInput
        label={label}
        value={typed}
        onChangeText={(text) => {
          type(text);
          setSaved(undefined);
        }}
        keyboardType="phone-pad"
        testID={`${testID}-value`}
      />
      {savesItself && number !== '' && !isSaved && (
        <Button
          size="sm"
          variant="secondary"
          loading={busy}
          onPress={() => run(save)}
          testID={`${testID}-save`}
        >
          Save number
        </Button>
      )}
      {error && <InlineAlert tone="alert">{error}</InlineAlert>}
    </Stack>
  );
}
