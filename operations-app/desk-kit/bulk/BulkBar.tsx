import {
  Button,
  ConfirmDialog,
  mayHaveGoneThrough,
  Row,
  Select,
  SendOnEnter,
  Stack,
  ThemedText,
} from '@vemora/ui';
import { useState } from 'react';
import { type BulkDecisionResult, type BulkReviewQueue, runBulkReview } from '../../api/bulkReview';
import type { StillSo } from '../../api/request';
import { ReasonField } from '../decide/ReasonField';
import { useReason } from '../decide/useReason';
import { ActionsBeside } from '../layout/ActionsBeside';
import { messageOr } from '../outcome/failureWords';
import { Outcome } from '../outcome/Outcome';
import { visibleSelection } from '../trade/healthCategories';
import { countOf, lastEight } from '../words';
import { type AsSeen, STILL_SO } from '../write/asSeen';
import { useWrite } from '../write/useWrite';
import { type SeenRecords, useSeenRecords } from './useSeenRecords';
import { MOST_SELECTED, type Selection } from './useSelection';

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
  /** Those in the host's list that can be decided. The bar stands above them before the first one is ticked. */
  among: readonly string[];
  selection: Selection;
  actions: readonly [BulkDecisionAction, ...BulkDecisionAction[]];
  /** The selected records in the host's list: one that is no longer as it was seen is left out. */
  restsOn: AsSeen<StillSo, readonly string[]>;
  /** Reads the host's list again. */
  onDone: () => void;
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

/** Which ones were not done is said with it, also to whom has left. */
function resultWords({ requested, succeeded, failed, results }: BulkDecisionResult) {
  const text = `${succeeded} of ${requested} done`;
  if (!failed) return `${text}.`;
  const rows = results
    .filter(({ ok }) => !ok)
    .map(({ id, error }) => `${lastEight(id)}: ${error ?? ''}`);
  return { warning: [`${text}, ${failed} not done (see below).`, ...rows].join('\n') };
}

const NOTHING_ASKED: BulkDecisionResult = { requested: 0, succeeded: 0, failed: 0, results: [] };

/**
 * Applies one decision, with one reason, to every selected record of a review queue. It is as high with and without
 * a selection, and asks in a dialog: the records below it never move while somebody ticks them.
 */
export function BulkBar({ queue, among, selection, actions, restsOn, onDone }: Props) {
  const ids = visibleSelection(selection.ids, among);
  const [chosenKey, setChosenKey] = useState(actions[0].key);
  const reason = useReason(5);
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
    done: resultWords,
    failed: messageOr('Failed'),
  });

  const { outcome } = decide;
  if (!among.length && !outcome?.text && !reviewed) return null;

  const apply = async (seen: SeenRecords) => {
    const done = await decide.run(seen);
    setReviewed(undefined);
    if (!done) return;
    onDone();
    // Where nothing was done, all of it can be tried again.
    if (done.answer.succeeded === 0) return;
    reason.clear();
    selection.clear();
  };
  const dismiss = () => {
    // Whoever puts it away has read it.
    outcome?.told.end();
    decide.clear();
  };
  const isReady = reason.enough && !decide.busy;
  return (
    <Stack gap={3}>
      {among.length > 0 && (
        <ActionsBeside
          actions={
            <>
              <Button
                size="sm"
                disabled={!ids.length || decide.busy}
                onPress={() => setReviewed(records.look(ids))}
              >
                Review and apply
              </Button>
              <Button
                variant="secondary"
                size="sm"
                disabled={!ids.length}
                onPress={selection.clear}
              >
                Clear selection
              </Button>
            </>
          }
        >
          <ThemedText variant="bodySmall">
            {`${ids.length} selected (at most ${MOST_SELECTED})`}
          </ThemedText>
        </ActionsBeside>
      )}
      {reviewed && (
        <ConfirmDialog
          open
          title={`${action.label}: ${countOf(reviewed.size, 'record')}?`}
          body={
            <SendOnEnter onSend={isReady ? () => apply(reviewed) : undefined}>
              <Select
                label="Decision for all selected"
                options={actions.map(({ key, label }) => ({ value: key, label }))}
                value={action.key}
                onValueChange={setChosenKey}
                disabled={decide.busy}
              />
              <ReasonField
                of={reason}
                label="Reason (each record gets it, at least 5 characters)"
                editable={!decide.busy}
              />
              <ThemedText tone="muted">
                Each selected record is checked and decided on its own, with your reason, and
                recorded with your name. Records that cannot be decided are listed afterwards.
              </ThemedText>
            </SendOnEnter>
          }
          confirmLabel="Apply to each"
          confirmDisabled={!reason.enough}
          busy={decide.busy}
          onConfirm={() => apply(reviewed)}
          onCancel={() => decide.busy || setReviewed(undefined)}
        />
      )}
      <Outcome of={decide} tone="success" />
      {outcome?.text && !outcome.error && (
        <Row>
          <Button variant="secondary" size="sm" onPress={dismiss}>
            Dismiss
          </Button>
        </Row>
      )}
    </Stack>
  );
}
