import {
  Button,
  Card,
  ConfirmDialog,
  InlineAlert,
  mayHaveGoneThrough,
  Row,
  Select,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { type BulkDecisionResult, type BulkReviewQueue, runBulkReview } from '../../api/bulkReview';
import type { StillSo } from '../../api/request';
import { ReasonField } from '../decide/ReasonField';
import { useReason } from '../decide/useReason';
import { countOf, lastEight } from '../words';
import type { AsSeen } from '../write/asSeen';
import { messageOr } from '../write/failureWords';
import { Outcome } from '../write/Outcome';
import { type Sending, useWrite } from '../write/useWrite';
import { MOST_SELECTED } from './useSelection';

/** One decision that can be applied to many records. */
export interface BulkDecisionAction {
  key: string;
  label: string;
  /** What the service calls it. */
  serverAction: string;
  /** The field of `input` that takes the reason. */
  inputKey: string;
  /** Further fields of `input`, always the same. */
  extra?: Readonly<Record<string, unknown>>;
}

interface Props {
  queue: BulkReviewQueue;
  /** The selected records that can be decided. */
  ids: readonly string[];
  actions: readonly [BulkDecisionAction, ...BulkDecisionAction[]];
  /** The selected records in the host's list: nothing goes out where one is no longer as it was seen. */
  restsOn: AsSeen<StillSo, readonly string[]>;
  /** Reads the host's list again. */
  onDone: () => void;
  /** Empties the host's selection. */
  clear: () => void;
}

const CHANGED =
  'Some of these have changed meanwhile, so nothing was sent. Check them and apply again.';

/** Applies one decision, with one reason, to every selected record of a review queue. */
export function BulkBar({ queue, ids, actions, restsOn, onDone, clear }: Props) {
  const [chosenKey, setChosenKey] = useState(actions[0].key);
  const reason = useReason(5);
  const [result, setResult] = useState<BulkDecisionResult>();
  const action = actions.find(({ key }) => key === chosenKey) ?? actions[0];

  const decide = useWrite({
    restsOn: { ...restsOn, changed: CHANGED },
    send: (chosen: readonly string[], { still }: Sending<StillSo>) =>
      runBulkReview(
        queue,
        [...chosen],
        action.serverAction,
        { ...action.extra, [action.inputKey]: reason.trimmed },
        still,
      ).catch((error) => {
        // The records may be decided: the list tells, before anybody tries again.
        if (mayHaveGoneThrough(error)) onDone();
        throw error;
      }),
    // The result below tells each record's.
    done: null,
    failed: messageOr('Failed'),
  });

  // The records may be decided, and have left the list for it.
  const inDoubt = mayHaveGoneThrough(decide.outcome?.error);
  if (!ids.length && !result && !inDoubt) return null;
  return (
    <Card>
      <Stack gap={3}>
        {ids.length > 0 && (
          <>
            <ThemedText variant="subheading">
              {`${ids.length} selected (at most ${MOST_SELECTED})`}
            </ThemedText>
            <Select
              label="Decision for all selected"
              options={actions.map(({ key, label }) => ({ value: key, label }))}
              value={action.key}
              onValueChange={setChosenKey}
            />
            <ReasonField of={reason} label="Reason (each record gets it, at least 5 characters)" />
            <Row wrap gap={2}>
              <Review
                {...{ action, ids }}
                reason={reason.trimmed}
                disabled={!reason.enough}
                busy={decide.busy}
                apply={async () => {
                  setResult(undefined);
                  const done = await decide.run(ids);
                  if (!done) return;
                  setResult(done.answer);
                  // Where nothing was done, all of it can be tried again.
                  if (done.answer.succeeded > 0) {
                    reason.clear();
                    clear();
                  }
                  onDone();
                }}
              />
              <Button variant="secondary" onPress={clear}>
                Clear selection
              </Button>
            </Row>
          </>
        )}
        {(ids.length > 0 || inDoubt) && <Outcome of={decide} />}
        {!ids.length && inDoubt && <Dismiss onPress={decide.clear} />}
        {result && <Result of={result} onDismiss={() => setResult(undefined)} />}
      </Stack>
    </Card>
  );
}

interface ReviewProps {
  action: BulkDecisionAction;
  ids: readonly string[];
  reason: string;
  disabled: boolean;
  busy: boolean;
  /** Settles when the decision was answered. */
  apply: () => Promise<void>;
}

/** The button with its dialog; both go with the selection, so that no dialog waits for the next. */
function Review({ action, ids, reason, disabled, busy, apply }: ReviewProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Button disabled={disabled || busy} onPress={() => setOpen(true)}>
        Review and apply
      </Button>
      <ConfirmDialog
        open={open}
        title={`${action.label}: ${countOf(ids.length, 'record')}?`}
        body={`Each selected record is checked and decided on its own, with your reason "${reason}", and recorded with your name. Records that cannot be decided are listed afterwards.`}
        confirmLabel="Apply to each"
        busy={busy}
        onConfirm={async () => {
          await apply();
          setOpen(false);
        }}
        onCancel={() => setOpen(false)}
      />
    </>
  );
}

function Result({ of, onDismiss }: { of: BulkDecisionResult; onDismiss: () => void }) {
  const { requested, succeeded, failed, results } = of;
  const done = `${succeeded} of ${requested} done`;
  return (
    <>
      <InlineAlert tone={failed ? 'warning' : 'success'}>
        {failed ? `${done}, ${failed} not done (see below).` : `${done}.`}
      </InlineAlert>
      {results
        .filter(({ ok }) => !ok)
        .map(({ id, error }) => (
          <ThemedText key={id} variant="bodySmall">
            {`${lastEight(id)}: ${error ?? ''}`}
          </ThemedText>
        ))}
      <Dismiss onPress={onDismiss} />
    </>
  );
}

const Dismiss = ({ onPress }: { onPress: () => void }) => (
  <Button variant="secondary" size="sm" onPress={onPress}>
    Dismiss
  </Button>
);
