import { Card, Section, ThemedText } from '@vemora/ui';
import type { StillSo } from '../../../api/request';
import { type ItemReturnCase, openReturnEvidence } from '../../../api/returns/itemReturns';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Lines } from '../../../desk-kit/layout/Lines';
import { RecordList } from '../../../desk-kit/layout/RecordList';
import { refusalOr } from '../../../desk-kit/outcome/failureWords';
import { Outcome } from '../../../desk-kit/outcome/Outcome';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { FileButtons } from '../../../desk-kit/record/FileButtons';
import { RecordId } from '../../../desk-kit/record/RecordId';
import { asSeen } from '../../../desk-kit/write/asSeen';
import { useWrite } from '../../../desk-kit/write/useWrite';
import { itemReturn } from '../queries';
import { FAILED, returnWrite } from '../returnWrite';
import { caseLines, caseTitle, historyLine } from './caseWords';
import { FinalDecision } from './FinalDecision';
import { type LegStep, ReturnLegEntry } from './ReturnLegEntry';
import { returnDecision } from './returnDecision';

interface Props {
  caseId: string;
  c: ItemReturnCase;
}

/** The writes on a return: one at a time, whether they move its item or decide on it. */
export function ReturnCase({ caseId, c }: Props) {
  usePageTitle({ record: `Return ${c.order_ref}` });
  const reason = useReason(5, caseId);
  const after = {
    ...returnWrite,
    refresh: [['ops-item-return', caseId], 'ops-item-returns'] as const,
  };
  const move = useWrite<unknown, LegStep, StillSo>({
    done: (_answer, { done }) => done,
    restsOn: asSeen(itemReturn(caseId), ({ legs }, { legId }: LegStep) =>
      legs.find(({ leg_id }) => leg_id === legId),
    ),
    send: async ({ send }, { still }) => {
      await send(still);
      // It changes what a reason was written for.
      reason.clear();
    },
    ...after,
  });
  const decide = useDecision({
    ...returnDecision(caseId),
    form: reason,
    ...after,
  });
  const busy = move.busy || decide.busy;
  return (
    <Card>
      <Section title={caseTitle(c)}>
        <Lines of={caseLines(c)} />
        <RecordId of="Return case" id={caseId} />
        <FileButtons
          of={c.evidence.map(({ evidence_id, kind }) => ({
            id: evidence_id,
            kind: kind === 'VIDEO' ? 'Video' : 'Photo',
          }))}
          find={(id) => openReturnEvidence(caseId, id)}
          failed={refusalOr(FAILED)}
        />
        <RecordList of={c.legs} rowKey="leg_id">
          {(leg) => <ReturnLegEntry caseId={caseId} leg={leg} busy={busy} move={move} />}
        </RecordList>
        <FinalDecision c={c} decide={decide} reason={reason} busy={busy} />
        <Outcome of={[move, decide]} />
        <ThemedText variant="bodySmall" tone="muted">
          {c.history.map(historyLine).join('\n')}
        </ThemedText>
      </Section>
    </Card>
  );
}
