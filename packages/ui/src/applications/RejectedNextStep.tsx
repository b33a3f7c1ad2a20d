import { useState } from 'react';
import { isVersionConflict } from '../account/isVersionConflict';
import { onboardingApi } from '../account/onboardingApi';
import type { OnboardingApplication } from '../account/onboardingRecords';
import { Button } from '../components/Button';
import { InlineAlert } from '../components/InlineAlert';
import { ThemedText } from '../components/Text';
import { TextInput } from '../components/TextInput';
import { Stack } from '../layout/Arrange';
import { answerNeverCame } from '../payments/mayHaveGoneThrough';
import { useActions } from './useActions';

interface Props {
  application: OnboardingApplication;
  /** Reads the application again. Called after a success, and when the step may have been taken before. */
  onChange: () => unknown;
  disabled?: boolean;
  /** With `afterDecision`: runs the step among the host's own actions, which then tells its failure. */
  exclusiveRun?: (key: string, task: () => Promise<void>) => unknown;
  /** What belongs to the step after its call: reading the application again. */
  afterDecision?: () => Promise<unknown>;
}

const SHORTEST_APPEAL = 10;

/** Reads the application again also where it may have moved on already: too late, or without an answer. */
async function thenRead(call: () => Promise<unknown>, read: () => unknown): Promise<void> {
  try {
    await call();
  } catch (failure) {
    try {
      if (isVersionConflict(failure) || answerNeverCame(failure)) await read();
    } catch {
      // What became of the step counts more.
    }
    throw failure;
  }
  await read();
}

/** What somebody can do whose application was rejected. */
export function RejectedNextStep({
  application,
  onChange,
  disabled = false,
  exclusiveRun,
  afterDecision,
}: Props) {
  const { applicationId, decision } = application;
  const [appeal, setAppeal] = useState('');
  const { busy, error, run } = useActions();
  const text = appeal.trim();
  /** The copy on which the step was taken. While it couldn't be read again, the step isn't offered once more. */
  const [taken, setTaken] = useState<OnboardingApplication>();

  const act = (call: () => Promise<unknown>) => {
    if (disabled) return;
    const step = async () => {
      await call();
      setTaken(application);
    };
    if (exclusiveRun && afterDecision) {
      exclusiveRun(`decision-${applicationId}`, () => thenRead(step, afterDecision));
    } else {
      run('decision', () => thenRead(step, onChange));
    }
  };

  if (taken === application && !busy && !disabled) {
    return (
      <InlineAlert action={exclusiveRun ? undefined : { label: 'Check status', onPress: onChange }}>
        Done. Check the status to go on.
      </InlineAlert>
    );
  }
  switch (decision?.nextStep) {
    case 'RESUBMIT':
      return (
        <Stack gap={3}>
          <Button
            loading={!!busy}
            disabled={disabled}
            onPress={() => act(() => onboardingApi.resubmit(applicationId))}
            testID={`resubmit-${applicationId}`}
          >
            Correct and resubmit
          </Button>
          <Failure text={error} />
        </Stack>
      );
    case 'APPEAL':
      return (
        <Stack gap={3}>
          <TextInput
            label="Why should Vemora look again?"
            multiline
            value={appeal}
            onChangeText={setAppeal}
            testID={`appeal-text-${applicationId}`}
          />
          <Button
            loading={!!busy}
            disabled={disabled || text.length < SHORTEST_APPEAL}
            onPress={() => act(() => onboardingApi.appeal(applicationId, text))}
            testID={`appeal-${applicationId}`}
          >
            Send appeal
          </Button>
          <Failure text={error} />
        </Stack>
      );
    case 'APPEAL_UNDER_REVIEW':
      return (
        <ThemedText variant="bodySmall" tone="muted">
          Your appeal is with Vemora. You will see the decision here.
        </ThemedText>
      );
    default:
      return null;
  }
}

const Failure = ({ text }: { text: string | undefined }) =>
  text && <InlineAlert tone="alert">{text}</InlineAlert>;
