import { useState } from 'react';
import {
  clearWorkerInvite,
  pendingWorkerInvite,
  setWorkerInvite,
} from '../../account/workerInvite';
import { TextInput } from '../../components/TextInput';

/** The code of the worker who invited somebody. The next application or sign-up takes it along. */
export function InviteCodeField({ testID = 'signup-invite-code' }: { testID?: string }) {
  const [code, setCode] = useState(() => pendingWorkerInvite() ?? '');
  const [refused, setRefused] = useState(false);

  const type = (text: string) => {
    const typed = text.trim().toUpperCase();
    setCode(typed);
    if (typed === '') clearWorkerInvite();
    // A code that isn't one leaves the last good one in place.
    setRefused(typed !== '' && !setWorkerInvite(typed));
  };

  return (
    <TextInput
      label="Invitation code (optional)"
      helperText="If a Vemora worker invited you, type their code."
      error={refused ? 'A code is the letter W followed by 10 letters and numbers.' : undefined}
      autoCapitalize="characters"
      autoCorrect={false}
      value={code}
      onChangeText={type}
      testID={testID}
    />
  );
}
