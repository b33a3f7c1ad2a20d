/*
 * Shows why a message was refused and, where the refusal carries an id, offers an appeal against
 * it. The outer component joins the ids of the refusal to the statement, so the inner form handles
 * only text and its own step. That step decides what is drawn: a button, the form with its
 * possible failure, or the confirmation. The outcome of the host's promise moves the form on from
 * sending.
 */
import { useState } from 'react';
import { Button } from '../../components/Button';
import { InlineAlert } from '../../components/InlineAlert';
import { TextInput } from '../../components/TextInput';
import { Stack } from '../../layout/Arrange';
import type { MessagingPolicyFailure } from './messagingPolicy';

export interface MessagingAppeal {
  incidentId?: string;
  restrictionId?: string;
  statement: string;
}

export interface MessagingPolicyNoticeProps {
  error: MessagingPolicyFailure;
  /** Fails when the appeal was not taken. */
  onAppeal: (appeal: MessagingAppeal) => Promise<unknown>;
  testID?: string;
}

const SHORTEST_STATEMENT = 3;

/** Says that the messaging policy refused a message, and takes an appeal. */
export function MessagingPolicyNotice({
  error,
  onAppeal,
  testID = 'messaging-policy-notice',
}: MessagingPolicyNoticeProps) {
  // One id is enough for an appeal. With neither, only the message is shown.
  const { message, incidentId, restrictionId } = error;
  return (
    <Stack gap={2} testID={testID}>
      <InlineAlert tone="alert">{message}</InlineAlert>
      {(incidentId || restrictionId) && (
        <Appeal
          // Another refusal can be appealed anew.
          key={`${incidentId} ${restrictionId}`}
          send={(statement) => onAppeal({ incidentId, restrictionId, statement })}
          testID={testID}
        />
      )}
    </Stack>
  );
}

/**
 * Runs closed, open, sending, then sent or failed; from failed a new press goes back to sending.
 * Nothing leads out of sent except a new key, which mounts a fresh form.
 */
type AppealStep = 'closed' | 'open' | 'sending' | 'failed' | 'sent';

interface AppealProps {
  send: (statement: string) => Promise<unknown>;
  testID: string;
}

function Appeal({ send, testID }: AppealProps) {
  const [step, setStep] = useState<AppealStep>('closed');
  // Kept when sending fails, so another try needs no retyping.
  const [written, setWritten] = useState('');
  // The trimmed text is both measured and sent: " no " counts as 2 characters, below the 3 needed,
  // and leaves the button disabled.
  const statement = written.trim();

  if (step === 'sent') {
    return (
      <InlineAlert tone="success">
        Appeal sent. A Vemora reviewer will look at it; you can see the decision in your messaging
        status.
      </InlineAlert>
    );
  }
  if (step === 'closed') {
    return (
      <Button variant="secondary" onPress={() => setStep('open')}>
        Appeal
      </Button>
    );
  }
  const sendAppeal = () => {
    setStep('sending');
    send(statement).then(
      () => setStep('sent'),
      () => setStep('failed'),
    );
  };
  return (
    <>
      <TextInput
        label="Why was this a mistake?"
        value={written}
        onChangeText={setWritten}
        multiline
        testID={`${testID}-statement`}
      />
      <Button
        loading={step === 'sending'}
        disabled={statement.length < SHORTEST_STATEMENT}
        onPress={sendAppeal}
      >
        Send appeal
      </Button>
      {step === 'failed' && (
        <InlineAlert tone="alert">The appeal could not be sent. Try again.</InlineAlert>
      )}
    </>
  );
}
