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
import { NothingSent } from '../../core/NothingSent';
import { ReasonField } from '../decide/ReasonField';
import { useReason } from '../decide/useReason';
import { messageOr } from '../outcome/failureWords';
import { Outcome } from '../outcome/Outcome';
import { countOf, lastEight } from '../words';
import { type AsSeen, STILL_SO } from '../write/asSeen';
import { useWrite } from '../write/useWrite';
import { type SeenRecords, useSeenRecords } from './useSeenRecords';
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
  /** The selected records in the host's list: one that is no longer as it was seen is left out. */
  restsOn: AsSeen<StillSo, readonly string[]>;
  /** Reads the host's list again. */
  onDone: () => void;
  /** Empties the host's selection. */
  clear: () => void;
}

const CHANGED = 'Somebody else has changed or decided this meanwhile.';

/** What the service answered, with those that it wasn't asked for. */
const withLeftOut = (
  answer: BulkDecisionResult,
  leftOut: readonly string[],
): BulkDecisionResult => ({
  requested: answer.requested + leftOut.length,
  succeeded: answer.succeeded,
  failed: answer.failed + leftOut.length,
  results: [...answer.results, ...leftOut.map((id) => ({ id, ok: false, error: CHANGED }))],
});

const NOTHING_ASKED: BulkDecisionResult = { requested: 0, succeeded: 0, failed: 0, results: [] };

/** Applies one decision, with one reason, to every selected record of a review queue. */
export function BulkBar({ queue, ids, actions, restsOn, onDone, clear }: Props) {
  const [chosenKey, setChosenKey] = useState(actions[0].key);
  const reason = useReason(5);
  const [result, setResult] = useState<BulkDecisionResult>();
  const action = actions.find(({ key }) => key === chosenKey) ?? actions[0];

  const records = useSeenRecords(restsOn);
  /** What the open dialog is about. It outlives the selection: a colleague may be faster. */
  const [reviewed, setReviewed] = useState<SeenRecords>();

  const decide = useWrite({
    send: async (seen: SeenRecords) => {
      const chosen = await records.stillSo(seen);
      const leftOut = [...seen.keys()].filter((id) => !chosen.includes(id));
      if (!chosen.length) return withLeftOut(NOTHING_ASKED, leftOut);
      const answer = await runBulkReview(
        queue,
        chosen,
        action.serverAction,
        { ...action.extra, [action.inputKey]: reason.trimmed },
        STILL_SO,
      ).catch((error) => {
        // The records may be decided: the list tells, before anybody tries again.
        if (mayHaveGoneThrough(error)) onDone();
        throw error;
      });
      return withLeftOut(answer, leftOut);
    },
    // The result below tells each record's.
    done: null,
    failed: messageOr('Failed'),
  });

  const error = decide.outcome?.error;
  // The records may be decided, by the worker or by others, and have left the list for it.
  const inDoubt = mayHaveGoneThrough(error) || error instanceof NothingSent;
  if (!ids.length && !result && !inDoubt && !reviewed) return null;

  const apply = async (seen: SeenRecords) => {
    setResult(undefined);
    const done = await decide.run(seen);
    setReviewed(undefined);
    if (!done) return;
    setResult(done.answer);
    onDone();
    // Where nothing was done, all of it can be tried again.
    if (done.answer.succeeded === 0) return;
    reason.clear();
    clear();
  };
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
              <Button
                disabled={!reason.enough || decide.busy}
                onPress={() => setReviewed(records.look(ids))}
              >
                Review and apply
              </Button>
              <Button variant="secondary" onPress={clear}>
                Clear selection
              </Button>
            </Row>
          </>
        )}
        {reviewed && (
          <ConfirmDialog
            open
            title={`${action.label}: ${countOf(reviewed.size, 'record')}?`}
            body={`Each selected record is checked and decided on its own, with your reason "${reason.trimmed}", and recorded with your name. Records that cannot be decided are listed afterwards.`}
            confirmLabel="Apply to each"
            busy={decide.busy}
            onConfirm={() => apply(reviewed)}
            onCancel={() => setReviewed(undefined)}
          />
        )}
        {(ids.length > 0 || inDoubt) && <Outcome of={decide} />}
        {!ids.length && inDoubt && <Dismiss onPress={decide.clear} />}
        {result && <Result of={result} onDismiss={() => setResult(undefined)} />}
      </Stack>
    </Card>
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
