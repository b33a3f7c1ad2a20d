import { Card, ListGroup, Section, ThemedText } from '@vemora/ui';
import type { ItemReturnCase } from '../../../api/returns/itemReturns';
import { useDecision } from '../../../desk-kit/decide/useDecision';
import { useReason } from '../../../desk-kit/decide/useReason';
import { Lines } from '../../../desk-kit/layout/Lines';
import { usePageTitle } from '../../../desk-kit/place/usePageTitle';
import { Outcome } from '../../../desk-kit/write/Outcome';
import { toldOf } from '../../../desk-kit/write/toldOf';
import { type OutcomePlace, useWrite } from '../../../desk-kit/write/useWrite';
import { returnWrite } from '../returnWrite';
import { caseLines, caseTitle, historyLine } from './caseWords';
import { FinalDecision } from './FinalDecision';
import { ReturnEvidence } from './ReturnEvidence';
import { ReturnLegEntry } from './ReturnLegEntry';
import { returnDecision } from './returnDecision';

interface Props {
  caseId: string;
  c: ItemReturnCase;
  /** Tells on what became of a write once the return has left the screen. */
  keepAt: OutcomePlace;
}

/** The writes on a return: one at a time, whether they move its item or decide on it. */
export function ReturnCase({ caseId, c, keepAt }: Props) {
  const record = `Return ${c.order_ref}`;
  usePageTitle({ record });
  const reason = useReason(5);
  const after = {
    ...returnWrite,
    refresh: [['ops-item-return', caseId], 'ops-item-returns'] as const,
    keepAt: toldOf(record, keepAt),
  };
  const move = useWrite({ send: (step: () => Promise<unknown>) => step(), ...after });
  const decide = useDecision({ ...returnDecision(caseId), ...after });
  const busy = move.busy || decide.busy;
  const send = async (step: () => Promise<unknown>) => {
    // A step changes what a reason was written for.
    if (!busy && (await move.run(step))) reason.clear();
  };
  return (
    <Card>
      <Section title={caseTitle(c)}>
        <Lines of={caseLines(c)} />
        <ReturnEvidence caseId={caseId} of={c.evidence} />
        {c.legs.length > 0 && (
          <ListGroup>
            {c.legs.map((leg) => (
              <ReturnLegEntry
                key={leg.leg_id}
                caseId={caseId}
                leg={leg}
                busy={busy}
                onSend={send}
              />
            ))}
          </ListGroup>
        )}
        <FinalDecision c={c} decide={decide} reason={reason} busy={busy} />
        <Outcome of={[move, decide]} />
        <ThemedText variant="bodySmall" tone="muted">
          {c.history.map(historyLine).join('\n')}
        </ThemedText>
      </Section>
    </Card>
  );
}
