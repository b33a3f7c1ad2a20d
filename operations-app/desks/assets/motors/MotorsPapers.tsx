import { ChoiceButtons, ThemedText } from '@vemora/ui';
import { codeWords } from '../assetWords';
import { CheckButtons } from '../papers/CheckButtons';
import { type PaperProps, PaperQueue, PaperReview } from '../papers/PaperQueue';
import type { QueueProps } from '../queue/useAssetDesk';

const FILTERS = [
  { value: 'submitted', label: 'Papers to check' },
  { value: 'accepted', label: 'Accepted papers — record a check' },
];

export function MotorsPapers({ desk, page }: QueueProps) {
  const { papers, record, place, busy } = desk;
  const accepted = papers === 'accepted';
  return (
    <>
      {!record && (
        <ChoiceButtons
          label="Papers"
          options={FILTERS}
          value={papers}
          disabled={busy}
          onValueChange={(next) => place.change({ papers: next, offset: undefined })}
        />
      )}
      <PaperQueue
        desk={desk}
        page={page}
        title={accepted ? 'Accepted papers' : 'Documents to review'}
        openLabel={accepted ? 'See accepted paper' : 'Check paper'}
        Decisions={VehiclePaper}
      />
    </>
  );
}

function VehiclePaper({ desk, paper, wasOpened }: PaperProps) {
  const { review_state, verificationOptions = [] } = paper;
  if (review_state === 'SUBMITTED') {
    return (
      <>
        <PaperReview
          desk={desk}
          paper={paper}
          wasOpened={wasOpened}
          labels={{ accept: 'Accept paper', reject: 'Reject paper' }}
        />
        <ThemedText variant="bodySmall" tone="muted">
          Accepting a paper is not verifying ownership.
        </ThemedText>
      </>
    );
  }
  return (
    <>
      <ThemedText variant="bodySmall" tone="muted">
        Record a check only if this paper supports it. The note must state what was checked and what
        it does not prove.
      </ThemedText>
      {verificationOptions.length === 0 && (
        <ThemedText>No independent verification check can be recorded from this paper.</ThemedText>
      )}
      <CheckButtons
        desk={desk}
        paper={paper}
        dimensions={verificationOptions}
        label={(dimension) => `Record ${codeWords(dimension)} check`}
        disabled={!desk.ready || !wasOpened}
      />
    </>
  );
}
