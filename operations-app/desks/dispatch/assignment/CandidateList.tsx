import { Badge, Button, LoadingSkeleton, ThemedText } from '@vemora/ui';
import type { AssignmentCandidates } from '../../../api/dispatch/riderAssignment';
import { RecordLine } from '../../../desk-kit/layout/RecordLine';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { DeskRead } from '../../../desk-kit/read/DeskRead';
import type { Read } from '../../../desk-kit/read/useRead';
import { riderName } from '../riders/riderWords';
import { ASSIGNMENT_MODES, type AssignmentMode } from './assignmentWords';
import {
  type Candidate,
  candidateLine,
  candidatesToOffer,
  otherCandidateLine,
} from './candidateWords';

interface Props {
  of: Read<AssignmentCandidates>;
  mode: AssignmentMode;
  onChoose: (candidate: Candidate) => void;
}

/** Who could carry the delivery: those whom the service suggests, then everybody else on shift. */
export const CandidateList = ({ of, mode, onChoose }: Props) => (
  <DeskRead
    of={of}
    compact
    errorTitle="Couldn't load delivery partners for this order"
    skeleton={<LoadingSkeleton rows={10} label="Finding delivery partners" />}
  >
    {(candidates) => {
      const { suggested, others } = candidatesToOffer(candidates);
      return (
        <>
          <ThemedText variant="bodySmall" tone="muted">
            Suggested delivery partners are the automatic dispatch ranking (eligible delivery
            partners, nearest by road). You decide.
          </ThemedText>
          {candidates.suggested.length === 0 && (
            <ThemedText>No delivery partner is eligible right now.</ThemedText>
          )}
          <RecordList plain of={[...suggested, ...others]} rowKey="rider_id">
            {(candidate) =>
              suggested.includes(candidate) ? (
                <RecordLine
                  title={riderName(candidate)}
                  mark={<Badge tone="healthy">Suggested</Badge>}
                  lines={[candidateLine(candidate)]}
                  actions={
                    <Button size="sm" onPress={() => onChoose(candidate)}>
                      {ASSIGNMENT_MODES[mode].choose}
                    </Button>
                  }
                />
              ) : (
                <>
                  {candidate === others[0] && (
                    <ThemedText variant="bodySmall" tone="muted">
                      Other delivery partners on shift in this city (the server re-checks every
                      rule):
                    </ThemedText>
                  )}
                  <RecordLine
                    title={riderName(candidate)}
                    lines={[otherCandidateLine(candidate)]}
                    actions={
                      <Button variant="secondary" size="sm" onPress={() => onChoose(candidate)}>
                        Try to assign
                      </Button>
                    }
                  />
                </>
              )
            }
          </RecordList>
        </>
      );
    }}
  </DeskRead>
);
